using Engine;

namespace Tuppets.Ui;

/// <summary>Lets what its object paints come up softly whenever it is switched on.</summary>
public class FadesIn : Component
{
    private float? _own;

    public float Seconds { get; set; } = 0.15f;

    protected override void OnEnable()
    {
        if (Get<Graphic>() is not { } graphic)
            return;
        var full = _own ??= graphic.Alpha;
        graphic.Alpha = 0;
        Tweens.Value(this, 0, full, Seconds, alpha => graphic.Alpha = alpha).InRealTime().Named(nameof(FadesIn));
    }

    protected override void OnDisable() => Tweens.Cancel(this, nameof(FadesIn));
}
