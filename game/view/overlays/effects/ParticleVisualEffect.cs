using System.Numerics;
using Engine;

namespace Tuppets.View;

/// <summary>Particles somewhere in the park.</summary>
/// <param name="SelecetObjectSize">Half the size of what they are for; they stand as high as it.</param>
/// <param name="parent">What they go with; none: they stay.</param>
public class ParticleVisualEffect(Vector3 ScreenWorldPosition, Vector3 SelecetObjectSize, string effectName, SceneObject? parent) : AbstractPrefabVisualEffect
{
    private SceneObject? _shown;
    private bool _isRemoved;

    /// <summary>It was shown and is gone, as when its carrier has left the park.</summary>
    public bool HasEnded => _isRemoved || _shown is { IsDestroyed: true };

    public override void Start()
    {
        // Its carrier may have gone while it waited for its turn.
        _isRemoved |= parent is { IsDestroyed: true };
        _shown = _isRemoved ? null : Instantiate(effectName);
        if (_shown is not { } shown)
            return;
        shown.Position = ScreenWorldPosition + new Vector3(0, SelecetObjectSize.Y, 0);
        // Without a height they would lie in the ground.
        var size = SelecetObjectSize with { Y = 1 };
        if (effectName == "SelectionHighlightEffect")
        {
            shown.LocalScale = size;
            shown.Position = ScreenWorldPosition;
        }
        if (parent.Alive() is { } carrier)
        {
            shown.SetParent(carrier, true);
            if (effectName == "AnimalHighlighting")
            {
                shown.LocalScale = size;
                shown.LocalPosition = ScreenWorldPosition;
            }
        }
        shown.GetBelow<Particles>()?.Play();
        if (shown.Get<ParticleSystemAutoDestroy>() is { } end)
            end.onDestroy = OnDone;
    }

    /// <summary>Takes the particles away before their time, also while they still wait for their turn.</summary>
    public void Remove()
    {
        _isRemoved = true;
        _shown.Alive()?.Destroy();
    }
}
