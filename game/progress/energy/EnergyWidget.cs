using Engine;

namespace Tuppets.Progress;

// Where energy flies that the player gets.
public partial class EnergyWidget
{
    [ThreadStatic]
    private static SceneObject? _transform;

    /// <summary>The last energy display that came onto the screen.</summary>
    public static SceneObject? ENERGY_WIDGET_TRANSFORM
    {
        get => _transform.Alive();
        set => _transform = value;
    }
}
