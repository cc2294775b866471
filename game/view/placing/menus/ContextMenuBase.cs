using System.Numerics;
using Engine;
using Tuppets.Core;

namespace Tuppets.View;

/// <summary>Base of the menus that float over an entity. Each builds its buttons in <see cref="Init"/>.</summary>
public abstract class ContextMenuBase : StandsAboveObject, IViewModel
{
    private List<MessageSubscriptionToken>? _tokens;
    private Vector3? _ground;
    private Vector3? _top;

    public ContextMenuManager Manager { get; set; } = null!;

    public GameEntity? Entity { get; set; }

    public IContextMenuConfig? Config { get; set; }

    /// <summary>Called once, when the menu knows what it is for.</summary>
    public virtual void Init()
    {
    }

    public virtual void DeInit()
    {
    }

    public void Close() => Manager.Hide(null);

    /// <summary>Keeps a subscription until the menu closes.</summary>
    public void AddSubscribtionForCleanup(MessageSubscriptionToken token) => (_tokens ??= []).Add(token);

    public virtual void HideAndDestroy()
    {
        foreach (var token in _tokens ?? [])
            token.Dispose();
        _tokens?.Clear();
        DeInit();
        Object.SetActive(false);
        Object.Destroy();
    }

    // Whoever walks off leaves the buttons where the finger is.
    protected override Vector3? Top => _top ??= base.Top;

    /// <summary>Over the middle of the ground that the entity covers as the menu opens.</summary>
    protected override Vector3 GetWorldPosition() => _ground ??= Entity?.Spatial is { } spatial ? spatial.OccupiedCells.MiddleAt(0) : Vector3.Zero;

    // It leaves the screen with its object: at the edge it would seem to be about something there.
    protected override Vector2 KeepInBounds(Vector2 place)
    {
        var screen = new Area(0, 0, CanvasSize.X, CanvasSize.Y);
        return screen.Contains(place) || !Subject.Cut(screen).IsEmpty ? base.KeepInBounds(place) : new Vector2(-screen.Width, place.Y);
    }
}
