using Newtonsoft.Json.Linq;

namespace Tuppets.Server.Storage;

/// <summary>A record read by names that the compiler knows. Below them the JSON stays as it travels, with whatever else is in it.</summary>
public abstract class RecordView(JObject record)
{
    public JObject Record { get; } = record;

    public string Id => (string)Record["_id"]!;
}
