using System.Numerics;
using Engine;

namespace Tuppets.App;

/// <summary>Lets its object throb, again and again.</summary>
public class PunchScale : Component
{
    public Vector3 Amount;

    /// <summary>Seconds of one beat.</summary>
    public float Duration = 1;

    /// <summary>Seconds before the first one.</summary>
    public float Delay;

    public bool PlayOnStart;

    private Tween? _effect;

    public void StartEffect()
    {
        StopEffect();
        _effect = Object.PunchScale(Amount, Duration).After(Delay).Repeated();
    }

    public void StopEffect()
    {
        _effect?.Cancel();
        _effect = null;
    }

    protected override void OnEnable()
    {
        if (PlayOnStart)
            StartEffect();
    }

    protected override void OnDisable() => StopEffect();
}
