namespace Tuppets.Rules;

/// <summary>
/// How long work takes, the same for every kind of place. Those who work together have one bonus: a villager without any skill counts 1.
/// An option of the work has a factor on its time, which is 1 without one.
/// </summary>
public static class Work
{
    /// <param name="seconds">What one villager without any skill needs.</param>
    /// <param name="option">The factor of the chosen option.</param>
    public static int Length(int seconds, float option) => (int)MathF.Ceiling(seconds * option);

    /// <summary>Seconds to the end when the first one comes. Boost and option count only now.</summary>
    /// <param name="length">With the option.</param>
    /// <param name="boost">The share of the usual time that is left.</param>
    public static int Start(int length, float bonus, float boost) => (int)MathF.Floor(boost * (1 / bonus * length));

    /// <summary>Seconds to the end after somebody has come or gone.</summary>
    /// <param name="unseen">Seconds that one who leaves has worked before it was heard of.</param>
    public static int Change(long rest, float oldBonus, float bonus, float unseen = 0) =>
        (int)MathF.Floor(1 / bonus * Math.Max(0, (rest * oldBonus) - (unseen * Math.Max(0, oldBonus - bonus))));

    /// <summary>Seconds to the end after the player has done one of the loads by hand; below zero when less than that was left.</summary>
    /// <param name="load">Seconds of the plain job.</param>
    public static int Help(long rest, float bonus, int load, float option) => (int)MathF.Ceiling(((rest * bonus) - (load * option)) * (1 / bonus));

    /// <summary>Seconds of work under an option as seconds of the plain job.</summary>
    /// <param name="whole">Seconds of the whole plain job.</param>
    public static float Plain(float seconds, float whole, float option) => whole > 0 ? MathF.Ceiling(seconds / (option * whole) * whole) : seconds;

    /// <param name="boost">The share of the usual time that is left so far. Boosts multiply.</param>
    /// <param name="saved">The share that the next one saves.</param>
    public static float Boost(float boost, float saved) => boost * (1 - saved);
}
