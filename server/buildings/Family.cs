using Newtonsoft.Json.Linq;
using Tuppets.Server.Storage;

namespace Tuppets.Server.Buildings;

/// <summary>Who lives in a hut, and the baby that is expected there.</summary>
public sealed class Family(JObject record) : RecordView(record)
{
    /// <summary>Ids of all who live there.</summary>
    public JArray Employees => (JArray)Record["employees"]!;

    /// <summary>Ids of the two who are a couple, or none.</summary>
    public JArray Couple
    {
        get => (JArray)Record["couple"]!;
        set => Record["couple"] = value;
    }

    /// <summary>None while no baby is expected.</summary>
    public long? BabyCompletionTime
    {
        get => (long?)Record["baby_completion_time"];
        set => Record["baby_completion_time"] = value;
    }

    public int BabyCount
    {
        get => (int)Record["baby_count"]!;
        set => Record["baby_count"] = value;
    }

    public long BabySkillPoints
    {
        get => (long)Record["baby_skill_points"]!;
        set => Record["baby_skill_points"] = value;
    }

    public string? BabyNameId
    {
        set => Record["baby_name_id"] = value;
    }

    public int BabyGender
    {
        set => Record["baby_gender"] = value;
    }

    public static Family Create(string building) => new(new JObject { ["buildinginstanceid"] = building, ["employees"] = new JArray() })
    {
        Couple = [],
        BabyCompletionTime = null,
        BabyCount = 0,
        BabySkillPoints = 0,
        BabyNameId = null,
        BabyGender = 0,
    };
}
