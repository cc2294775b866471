using Newtonsoft.Json;

namespace Tuppets.App;

/// <summary>Texts by key. An empty one comes from the server as a list.</summary>
[JsonConverter(typeof(AnnoyingIosHashtableConverter))]
public class AnnoyingIosHashtable : Dictionary<string, string>;
