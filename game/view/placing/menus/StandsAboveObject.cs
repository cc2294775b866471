/*
 * Keeps a panel over the top of the chosen object and moves it to where it fits beside that object
 * and the covered parts of the HUD. GetScreenSpaceOffset measures the way from the ground point up
 * to Top, MayRest judges a place, and KeepInBounds searches for one through Room. Subclasses steer
 * this by overriding Subject, Top and GetWorldPosition. Room is made in OnAwake, so an override
 * must call the base before using it.
 */
using System.Numerics;
using Engine;
using Tuppets.Ui;

namespace Tuppets.View;

/// <summary>Something of the interface that stands above the chosen object, however high that is.</summary>
public abstract class StandsAboveObject : MoveToGameObject
{
    private const float PopSeconds = 0.16f;

    // In units of the interface.
    private const float Sides = 8;
    private const float Counters = 74;

    private static readonly Vector3 _smallAtFirst = new(0.6f);

    private HeldEntityLook? _look;

    /// <summary>
    /// Searched for again when none was found yet or the known one is gone.
    /// </summary>
    private HeldEntityLook? Look => _look = _look.Alive() ?? World.Scenes.Find<HeldEntityLook>();

    protected PanelRoom Room { get; private set; } = null!;

    /// <summary>Where what is chosen is seen.</summary>
    protected virtual Area Subject => PanelRoom.FindArea(Look?.Shown, CanvasSize);

    /// <summary>The point above what is chosen; none while nothing is.</summary>
    protected virtual Vector3? Top => Look?.Top;

    protected override void OnAwake()
    {
        base.OnAwake();
        Room = new PanelRoom(Object, new Vector2(MathF.Max(Sides, BoundsXBorder), Counters));
    }

    protected override void OnEnable()
    {
        // Each opening starts without the place of the last one. A tween still running is
        // cancelled first, or two would drive the scale at once.
        Room.Forget();
        Tweens.Cancel(Object);
        Object.LocalScale = _smallAtFirst;
        Object.ScaleTo(Vector3.One, PopSeconds, Ease.OutBack).InRealTime();
    }

    protected override Vector2 GetScreenSpaceOffset()
    {
        if (Top is not { } top || CameraComponent?.mainCamera is not { } camera)
            return base.GetScreenSpaceOffset();
        // Viewport points are fractions of the screen: a difference of 0.1 on a canvas 1000 high
        // is 100 units.
        var above = camera.WorldToViewport(top) - camera.WorldToViewport(GetWorldPosition());
        return (new Vector2(above.X, above.Y) * CanvasSize) + new Vector2(ManualOffsetX, ManualOffsetY);
    }

    protected override bool MayRest(Vector2 place) => HudRoom.IsFree(Room.CoverAt(place), HudRoom.Covered);

    protected override Vector2 KeepInBounds(Vector2 place)
    {
        if (Room.Find(place, Subject, CanvasSize, HudRoom.Covered) is { } found)
            return found;
        // Its object has left the screen.
        var (size, pivot) = (Object.Rect!.Size, Object.Rect.Size * Object.Rect.Pivot);
        var kept = base.KeepInBounds(place);
        var corner = kept - pivot;
        // HudRoom works with corners, so the pivot is taken off before and added after. A null
        // result stays null through the addition, and kept is used.
        return HudRoom.Find(new Area(corner.X, corner.Y, size.X, size.Y), Vector2.Zero, CanvasSize - size, HudRoom.Covered) + pivot ?? kept;
    }
}
