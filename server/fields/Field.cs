using Newtonsoft.Json.Linq;
using Tuppets.Server.WorkingPlaces;

namespace Tuppets.Server.Fields;

public sealed class Field(JObject record) : WorkRecord(record)
{
    /// <summary>The name of its type.</summary>
    public string FieldId => (string)Record["field_id"]!;

    /// <summary>The product that grows there, or none.</summary>
    public string? CurrentSeed
    {
        get => (string?)Record["current_seed"];
        set => Record["current_seed"] = value;
    }

    public void Clear()
    {
        CurrentSeed = null;
        EndTime = null;
        WorkBonus = 0;
        WorkingOption = null;
        Record["dropbonus"] = 1.0;
    }
}
