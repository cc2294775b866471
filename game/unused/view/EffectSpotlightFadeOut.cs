using Engine;

namespace Tuppets.View;

/// <summary>Lets the glow of an effect go out together with its particles.</summary>
public class EffectSpotlightFadeOut : Component
{
    /// <summary>Seconds before the end at which it begins to fade.</summary>
    public float fadeOutDelay;

    private MeshDrawable? spotLight;
    private float duration;
    private float t;

    protected override void Start()
    {
        spotLight = GetBelow<MeshDrawable>();
        duration = Get<Particles>()?.Duration ?? 0;
        t = 0;
    }

    protected override void Update()
    {
        if (spotLight.Alive() is not { } light || duration <= 0)
            return;
        t += World.Time.Delta;
        if (t >= duration - fadeOutDelay)
            light.Tint = light.Tint.WithAlpha(light.Tint.A / 255f * (1 - MathF.Min(1, t / duration)));
    }
}
