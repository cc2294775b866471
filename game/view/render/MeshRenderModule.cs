using System.Numerics;
using Engine;
using Tuppets.App;
using Tuppets.Core;

namespace Tuppets.View;

/// <summary>The look of a park object: its render states and the scene object that shows it.</summary>
public class MeshRenderModule(IMessageBus messageBus) : IRenderModule, IHasPrefabInstance
{
    private static readonly Vector3 _gridOffset = new(0.5f, 0, -0.5f);

    private readonly List<MeshRenderInfo> _states = [];
    private MeshRenderInfo? _currentState;

    public virtual string SpriteName { get; set; } = "";

    public virtual string Layer { get; set; } = "";

    /// <summary>None until one is set. A state that the entity doesn't have changes nothing.</summary>
    public virtual string State
    {
        get => _currentState?.RenderState!;
        set
        {
            if (GetStateInfo(value) is not { } wanted)
                return;
            if (_currentState == null || _currentState.RenderState != value)
            {
                _currentState = wanted;
                messageBus.Publish(new EntityStateChangedMessage(this, Owner));
            }
            else if (Owner.GetModule<IAnimatedModule>() is { } animated)
            {
                Replay(animated, _currentState);
            }
        }
    }

    public virtual GameEntity Owner { get; set; } = null!;

    /// <summary>None while nothing is shown.</summary>
    public SceneObject? PrefabInstance
    {
        get => field.Alive();
        set;
    }

    public virtual bool HasState(string state) => GetStateInfo(state) != null;

    public void AddStateInfo(MeshRenderInfo info) => _states.Add(info);

    public MeshRenderInfo? GetStateInfo(string? renderState) => _states.Find(info => info.RenderState == renderState);

    public void Refresh() => UpdatePosition();

    /// <summary>Puts the picture on the corner cell of the ground that the entity covers.</summary>
    public void UpdatePosition()
    {
        if (PrefabInstance is not { } shown)
            return;
        var corner = Owner.Spatial.OccupiedCells.GetTopLeftCell();
        var position = new Vector3(corner.X, 0, -corner.Y) + (shown.GetAbove<VisualElementComponent>()?.Offset ?? _gridOffset);
        if (shown.Position != position)
            shown.Position = position;
    }

    private static void Replay(IAnimatedModule animated, MeshRenderInfo state)
    {
        if (state.RenderState != null)
            animated.SetVisualState(state.VisualState ?? "", state.NextState, true);
        if (!string.IsNullOrEmpty(state.Animation))
            animated.PlayAnimation(state.Animation, null, true);
    }
}
