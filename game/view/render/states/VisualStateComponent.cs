/*
 * Switches the Drawable and Collider of its object by the flags of an entity binding. Awake looks
 * up all it needs once; ParkRenderComponent then calls UpdateVisualState every frame.
 */
using Engine;

namespace Tuppets.View;

/// <summary>Shows what its object draws only while the entity is in the right state. What can't be seen can't be tapped either.</summary>
public class VisualStateComponent : Component, IVisualStateComponent
{
    /// <summary>
    /// With both lists empty the part is shown whenever there is a binding.
    /// </summary>
    public string[] RequiredStateFlags = [];

    public string[] ForbiddenStateFlags = [];

    private IVisualGameEntityBinding? _entityBinding;
    private Drawable? _meshRenderer;
    private Collider? _collider;
    private StateFlags? _flags;

    private protected virtual StateFlags Flags => new(RequiredStateFlags, ForbiddenStateFlags);

    public bool IsStateGiven() => _entityBinding is { } binding && _flags!.AreGiven(binding);

    public void UpdateVisualState()
    {
        // Without a living binding or drawable everything stays as it is.
        if (_entityBinding.Alive() is null || _meshRenderer.Alive() is not { } shown)
            return;
        var given = IsStateGiven();
        if (shown.Enabled == given)
            return;
        shown.Enabled = given;
        if (_collider.Alive() is { } collider)
            collider.Enabled = given;
    }

    protected override void Awake()
    {
        // The flags are read only here, so later changes to the two arrays have no effect.
        _flags = Flags;
        _entityBinding = Get<IVisualGameEntityBinding>() ?? GetAbove<IVisualGameEntityBinding>();
        _meshRenderer = Get<Drawable>();
        _collider = Get<Collider>();
    }
}
