using Newtonsoft.Json.Linq;
using Tuppets.Server.Storage;

namespace Tuppets.Server.WorkingPlaces;

/// <summary>A record that holds the state of some work. Kinds differ in what they call its end and its option.</summary>
public class WorkRecord(JObject record, string timeKey = "completion_time", string optionKey = "working_option") : RecordView(record)
{
    /// <summary>None while nobody works.</summary>
    public long? EndTime
    {
        get => Record[timeKey] is { Type: JTokenType.Integer } time ? (long)time : null;
        set => Record[timeKey] = value;
    }

    /// <summary>What all who work there count together.</summary>
    public float WorkBonus
    {
        get => (float?)Record["work_bonus"] ?? 0;
        set => Record["work_bonus"] = value;
    }

    public int? WorkingOption
    {
        get => (int?)Record[optionKey];
        set => Record[optionKey] = value;
    }

    public IEnumerable<string> PotionIds
    {
        get => (Record["potion_ids"] as JArray ?? []).Select(id => (string)id!);
        set => Record["potion_ids"] = new JArray(value);
    }

    public void ForgetPotions() => Record["potion_ids"] = null;
}
