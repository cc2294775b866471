/*
 * Turns a share of the time into a share of the way, by a curve chosen from the enum. The sine
 * eases each have a formula; the other curved families write one form and derive the rest through
 * Out and InOut. These helpers call At again with another ease, which ends because the chain leads
 * to a form with its own formula. No state is kept between calls.
 */
namespace Engine;

/// <summary>How a value goes from its start to its end.</summary>
public enum Ease
{
    /// <summary>Quick at first, gentle at the end.</summary>
    Default,
    Linear,
    InSine,
    OutSine,
    InOutSine,
    InQuad,
    OutQuad,
    InOutQuad,
    InCubic,
    OutCubic,
    InOutCubic,
    InBack,
    OutBack,
    InOutBack,
    InElastic,
    OutElastic,
    InOutElastic,
    InBounce,
    OutBounce,
    InOutBounce,
}

public static class Easing
{
    /// <summary>
    /// Makes InBack run below 0 until about 0.63 of the time (1.70158 / 2.70158), by 0.1 at its
    /// deepest.
    /// </summary>
    private const float Overshoot = 1.70158f;
    private const float ElasticPeriod = 0.3f;

    /// <summary>The share of the way that is covered after a share of the time; springing ones leave 0 to 1 on their way.</summary>
    public static float At(this Ease ease, float time)
    {
        // Both ends are exact for any ease; the formula of OutElastic alone would end near 1.0005.
        if (time <= 0)
            return 0;
        if (time >= 1)
            return 1;
        return ease switch
        {
            Ease.Linear => time,
            Ease.InSine => 1 - MathF.Cos(time * MathF.PI / 2),
            Ease.OutSine => MathF.Sin(time * MathF.PI / 2),
            Ease.InOutSine => (1 - MathF.Cos(time * MathF.PI)) / 2,
            Ease.InQuad => time * time,
            Ease.OutQuad => Out(Ease.InQuad, time),
            Ease.InOutQuad => InOut(Ease.InQuad, time),
            Ease.InCubic => time * time * time,
            Ease.OutCubic or Ease.Default => Out(Ease.InCubic, time),
            Ease.InOutCubic => InOut(Ease.InCubic, time),
            Ease.InBack => time * time * (((Overshoot + 1) * time) - Overshoot),
            Ease.OutBack => Out(Ease.InBack, time),
            Ease.InOutBack => InOut(Ease.InBack, time),
            Ease.InElastic => Out(Ease.OutElastic, time),
            Ease.OutElastic => (MathF.Pow(2, -10 * time) * MathF.Sin((time - (ElasticPeriod / 4)) * MathF.Tau / ElasticPeriod)) + 1,
            Ease.InOutElastic => InOut(Ease.InElastic, time),
            Ease.InBounce => Out(Ease.OutBounce, time),
            Ease.OutBounce => Bounce(time),
            Ease.InOutBounce => InOut(Ease.InBounce, time),
            _ => time,
        };
    }

    /// <summary>
    /// The curve turned half round about its middle: OutQuad at 0.25 is 1 - 0.75 * 0.75 = 0.4375.
    /// </summary>
    private static float Out(Ease other, float time) => 1 - other.At(1 - time);

    /// <summary>
    /// The first half is the curve at double speed and half height, the second is the same turned
    /// round: InOutQuad gives 0.125 at 0.25 and 0.875 at 0.75.
    /// </summary>
    private static float InOut(Ease half, float time) =>
        time < 0.5f ? half.At(time * 2) / 2 : 1 - (half.At(2 - (time * 2)) / 2);

    private static float Bounce(float time)
    {
        // Four pieces of one parabola, each lowest at its middle, where it equals its floor. As
        // 7.5625 is 2.75 squared, each piece reaches 1 just where it ends, so they join without a
        // gap. At 0.5 the second piece gives about 0.766.
        const float steep = 7.5625f, part = 1 / 2.75f;
        var (middle, floor) = time < part ? (0f, 0f)
            : time < 2 * part ? (1.5f * part, 0.75f)
            : time < 2.5f * part ? (2.25f * part, 0.9375f)
            : (2.625f * part, 0.984375f);
        return (steep * (time - middle) * (time - middle)) + floor;
    }
}
