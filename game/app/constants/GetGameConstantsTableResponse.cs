using Newtonsoft.Json.Linq;

namespace Tuppets.App;

/// <summary>The constants by key, as they come: numbers, or texts that hold numbers.</summary>
public class GetGameConstantsTableResponse : Dictionary<string, JToken?>;
