namespace Tuppets.Rules;

/// <summary>What villagers learn from work.</summary>
public static class Learning
{
    /// <param name="gain">What the work teaches.</param>
    /// <param name="home">The factor of the villager's home.</param>
    /// <param name="most">What can be learnt at that age.</param>
    public static ulong After(ulong experience, float gain, float home, ulong most) => Math.Min(experience + (ulong)MathF.Floor(home * gain), most);

    /// <summary>Whether a level has been reached on the way.</summary>
    public static bool Reaches(ulong level, ulong before, ulong after) => level > before && level <= after;

    /// <summary>What a second teaches of a job that is several in one.</summary>
    public static float Average(IReadOnlyCollection<(float Gain, int Seconds)> jobs) =>
        jobs.Sum(job => job.Seconds) is > 0 and var whole ? jobs.Sum(job => job.Gain * job.Seconds) / whole : 0;
}
