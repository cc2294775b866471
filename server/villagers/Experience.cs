using Newtonsoft.Json.Linq;
using Tuppets.Server.Storage;

namespace Tuppets.Server.Villagers;

/// <summary>What a villager has learnt by working, and the points that came of it.</summary>
public sealed class Experience(JObject record) : RecordView(record)
{
    public ulong Current
    {
        get => (ulong)Record["current"]!;
        set => Record["current"] = value;
    }

    /// <summary>The most that there is in this phase of life.</summary>
    public long Max
    {
        get => (long)Record["max"]!;
        set => Record["max"] = value;
    }

    /// <summary>Those that haven't been spent on skills.</summary>
    public long Points
    {
        get => (long)Record["points"]!;
        set => Record["points"] = value;
    }

    public long PointsTotal
    {
        get => (long)Record["points_total"]!;
        set => Record["points_total"] = value;
    }

    /// <summary>How much quicker a villager learns in this home.</summary>
    public double BonusFactor
    {
        get => (double)Record["bonus_factor"]!;
        set => Record["bonus_factor"] = value;
    }

    public static Experience None(long max) => new([]) { Current = 0, Max = max, Points = 0, PointsTotal = 0, BonusFactor = 1 };
}
