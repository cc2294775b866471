/*
 * Moves Value towards a target by at most dt * cps per Change and keeps it between MinValue and
 * MaxValue, whereas Set writes it unclamped.
 */
namespace Tuppets.Agents;

/// <summary>A number that follows its target at a limited speed.</summary>
public class ContinuousFloat(float value, float changePerSecond, float min, float max)
{
    public ContinuousFloat(float value, float changePerSecond = 5)
        : this(value, changePerSecond, float.MinValue, float.MaxValue)
    {
    }

    public float Value { get; private set; } = value;

    public float ChangePerSecond { get; set; } = changePerSecond;

    public float MinValue { get; set; } = min;

    public float MaxValue { get; set; } = max;

    public void Set(float v) => Value = v;

    public void Change(float target, float dt) => Change(target, dt, ChangePerSecond);

    public void Change(float target, float dt, float cps)
    {
        var difference = target - Value;
        // Never oversteps: from 1 to 2 at 5 per second, 0.1 seconds give 1.5 and 0.5 seconds give
        // 2, not 3.5.
        var step = MathF.Min(dt * cps, MathF.Abs(difference));
        Value = Math.Clamp(Value + (difference < 0 ? -step : step), MinValue, MaxValue);
    }
}
