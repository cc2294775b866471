using System.Numerics;
using Engine;
using Tuppets.Core;

namespace Tuppets.View;

/// <summary>Draws a line around what the player has chosen: the object of the open menu, or the one that is being placed, which also floats.</summary>
[Late(LateRound.Held)]
public sealed class HeldEntityLook : Component
{
    private const double SwayPace = 3;

    public float Height = 0.8f;
    public float Sway = 0.1f;
    public Color Outline = Color.White;
    public ContextMenuManager? Menus;

    private readonly List<MeshDrawable> _outlined = [];
    private IInputManager _input = null!;
    private GameEntity? _entity;
    private SceneObject? _shown;

    /// <summary>The scene object of what is held.</summary>
    public SceneObject? Shown => _shown.Alive();

    /// <summary>The point above it in the world; none while nothing is held.</summary>
    public Vector3? Top
    {
        get
        {
            var bounds = _outlined.Aggregate(Bounds.Empty, (all, drawable) => drawable.Alive() is null ? all : all.With(drawable.Bounds));
            // Whoever stands above it doesn't sway with it.
            return bounds.IsEmpty || Shown is not { } shown ? null : bounds.Center with { Y = bounds.Max.Y - shown.LocalPosition.Y + (shown.LocalPosition.Y > 0 ? Height : 0) };
        }
    }

    protected override void Awake() => _input = ServiceLocator.Get<IInputManager>();

    protected override void LateUpdate()
    {
        var held = (_input.GetCurrentInputMode() as MoveEntityInputMode)?.Entity;
        var entity = held ?? Menus?.CurrentMenu?.Entity;
        if (entity != _entity || (entity != null && Shown is null))
        {
            LiftTo(0);
            _entity = entity;
            _shown = entity == null ? null : Object.Parent?.AllBelow<GameEntityComponent>().Find(shown => shown.GameEntity == entity)?.Object;
        }
        if (entity == null && _outlined.Count == 0)
            return;
        // Its picture may have been built anew, and the old one may stand somewhere else now.
        var drawn = Shown?.AllBelow<MeshDrawable>() ?? [];
        foreach (var left in _outlined.Except(drawn))
            left.Alive()?.Outline = Color.Clear;
        _outlined.Clear();
        _outlined.AddRange(drawn);
        _outlined.ForEach(drawable => drawable.Outline = Outline);
        LiftTo(held == null ? 0 : Height + (Sway * (float)Math.Sin(World.Time.Now * SwayPace)));
    }

    private void LiftTo(float height)
    {
        if (Shown is { } shown && shown.LocalPosition.Y != height)
            shown.LocalPosition = shown.LocalPosition with { Y = height };
    }
}
