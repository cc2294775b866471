namespace Tuppets.Rules;

/// <summary>Time passes in a park in steps of about a minute, and in one long step after an absence.</summary>
public static class TimeStep
{
    /// <summary>Seconds. What is beyond them is forgiven.</summary>
    public const int Longest = 24 * 60 * 60;

    /// <summary>Seconds. Fewer don't count yet.</summary>
    public const int Shortest = 50;

    private const int Minute = 60;
    private const int LongestMinute = 120;

    /// <summary>By which food and villagers grow older.</summary>
    public static int Seconds(int absent) => absent < Shortest ? 0 : absent <= LongestMinute ? Minute : absent;

    /// <summary>For energy and animals.</summary>
    public static int Minutes(int absent) => Seconds(absent) / Minute;
}
