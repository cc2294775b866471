using System.Numerics;
using Engine;
using Tuppets.Core;

namespace Tuppets.View;

/// <summary>Lifts what the player is placing above the ground and draws a line around it.</summary>
[Late(LateRound.Held)]
public sealed class HeldEntityLook : Component
{
    private const double SwayPace = 3;

    public float Height = 0.8f;
    public float Sway = 0.1f;
    public Color Outline = Color.White;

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
            return bounds.IsEmpty || Shown is not { } shown ? null : bounds.Center with { Y = bounds.Max.Y - shown.LocalPosition.Y + Height };
        }
    }

    protected override void Awake() => _input = ServiceLocator.Get<IInputManager>();

    protected override void LateUpdate()
    {
        var entity = (_input.GetCurrentInputMode() as MoveEntityInputMode)?.Entity;
        if (entity != _entity || (entity != null && Shown is null))
        {
            LiftTo(0);
            _entity = entity;
            _shown = entity == null ? null : Object.Parent?.AllBelow<GameEntityComponent>().Find(shown => shown.GameEntity == entity)?.Object;
        }
        // Its picture may have been built anew, and the old one may stand somewhere else now.
        var drawn = Shown?.AllBelow<MeshDrawable>() ?? [];
        foreach (var left in _outlined.Except(drawn))
        {
            left.Alive()?.Outline = Color.Clear;
        }
        _outlined.Clear();
        _outlined.AddRange(drawn);
        _outlined.ForEach(drawable => drawable.Outline = Outline);
        LiftTo(Height + (Sway * (float)Math.Sin(World.Time.Now * SwayPace)));
    }

    private void LiftTo(float height)
    {
        if (Shown is { } shown)
        {
            shown.LocalPosition = shown.LocalPosition with { Y = height };
        }
    }
}
