using Newtonsoft.Json.Linq;

namespace Tuppets.Server.WorkingPlaces;

/// <summary>Work that is planned first, and begins when all that it needs has been brought.</summary>
public abstract class PlannedWork(JObject record, string optionKey = "working_option") : WorkRecord(record, optionKey: optionKey)
{
    public bool Planned
    {
        get => (bool?)Record["planned"] ?? false;
        set => Record["planned"] = value;
    }

    public bool Started
    {
        get => (bool?)Record["started"] ?? false;
        set => Record["started"] = value;
    }
}
