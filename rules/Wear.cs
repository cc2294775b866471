namespace Tuppets.Rules;

/// <summary>How things wear and are mended. In single precision: a last crumb decides whether a tool is worn out.</summary>
public static class Wear
{
    public static float After(float durability, float loss) => MathF.Max(0, durability - loss);

    /// <param name="gain">A share of the most.</param>
    /// <param name="most">What a new one has.</param>
    public static float Mended(float durability, float gain, float most) => MathF.Min(most, durability + (gain * most));

    /// <summary>All units of a kind share one durability, and those that come in change it.</summary>
    public static float Average(float old, int oldCount, int newCount, float added) =>
        newCount < 1 ? 0 : ((oldCount * old) + ((newCount - oldCount) * added)) / newCount;

    /// <summary>Food that has no freshness left goes off.</summary>
    public static float Spoiled(float freshness, float seconds) => Math.Max(-float.Epsilon, freshness - seconds);

    public static bool IsSpoiled(float freshness) => freshness <= float.Epsilon;
}
