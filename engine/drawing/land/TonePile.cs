namespace Engine;

/// <summary>Grounds that lie over one another at one place, the meadow at the bottom.</summary>
internal struct TonePile()
{
    private GroundTone _mix = GroundTone.Meadow;
    private float _meadow = 1;
    private float _covered;

    /// <summary>What all of them look like together.</summary>
    public readonly GroundTone Mix
    {
        get
        {
            // Between two grounds that touch, no strip of meadow shows through.
            var excess = _meadow - MathF.Max(0, 1 - _covered);
            return excess > 0 ? _mix.Plus(GroundTone.Meadow, -excess).Times(1 / (1 - excess)) : _mix;
        }
    }

    /// <param name="outside">Where its border is passed: -0.5 where it covers all, 0.5 where it ends.</param>
    public void Lay(in GroundTone tone, float outside)
    {
        var share = Math.Clamp(0.5f - outside, 0, 1);
        if (share <= 0)
            return;
        share = share * share * (3 - (2 * share));
        _mix = _mix.Times(1 - share).Plus(tone, share);
        _meadow *= 1 - share;
        _covered += share;
    }
}
