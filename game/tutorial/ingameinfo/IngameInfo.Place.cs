using System.Numerics;
using Engine;
using Tuppets.Animals;
using Tuppets.View;

namespace Tuppets.Tutorial;

// Where a panel floats: above its entity and the entity's pin, and on the screen for as long as the entity is.
public abstract partial class IngameInfo
{
    // In cells.
    private const float Lowest = 1;
    private const float Highest = 5;

    // In units of the interface.
    private const float Tail = 14;
    private const float Edge = 20;
    private const float Quests = 84;
    private const float Counters = 84;

    /// <summary>Words stay readable: a panel takes only this share of the zoom.</summary>
    private const float ZoomShare = 0.1f;

    private Vector3 _foot;
    private float _height;
    private int _knownRevision = -1;

    /// <summary>False: it rather leaves the screen at the top than hides its entity's pins.</summary>
    protected virtual bool MayCoverPins => true;

    protected override float Scale => _pop * (1 + ((Zoom - 1) * ZoomShare));

    protected override void OnAwake()
    {
        base.OnAwake();
        (_doScale, DoKeepInBounds) = (true, true);
    }

    protected override Vector3 GetWorldPosition()
    {
        if (Entity?.Spatial is not { } spatial)
            return _foot;
        var shown = (Entity.Renderer as MeshRenderModule)?.PrefabInstance;
        var isNew = _knownRevision < 0;
        if (isNew || (_moveWithEntity && _knownRevision != spatial.StateRevision))
        {
            _knownRevision = spatial.StateRevision;
            _foot = spatial.OccupiedCells.MiddleAt(0);
            var bounds = shown?.AllBelow<MeshDrawable>().Aggregate(Bounds.Empty, (all, part) => all.With(part.Bounds)) ?? Bounds.Empty;
            _height = bounds.IsEmpty ? Lowest : Math.Clamp(bounds.Max.Y, Lowest, Highest);
        }

        if ((isNew || _moveWithEntity) && shown != null && (Entity.HasModule<AnimalDataProvider>() || Entity.HasModule<PetsDataProvider>()))
            _foot = shown.Position;
        return _foot with { Y = _height };
    }

    protected override Vector2 GetScreenSpaceOffset() => new(ManualOffsetX, ManualOffsetY + Tail);

    protected override Vector2 KeepInBounds(Vector2 place)
    {
        var abovePins = PinUIRenderManager.Instance?.TopOfPins(Entity) + Tail;
        place.Y = MathF.Max(place.Y, abovePins ?? place.Y);

        // It gives way to the edges and the quests, but no further than its tail still points at the entity.
        var size = Object.Rect!.Size * Object.LocalScale.X;
        var room = CanvasSize;
        var foot = WorldToViewPortPoint(_foot);
        var x = MathF.Max((size.X / 2) + Quests, MathF.Min(place.X, room.X - (size.X / 2) - Edge));
        var slack = MathF.Max(0, (size.X / 2) - Edge);
        var y = abovePins != null && !MayCoverPins ? place.Y : MathF.Min(place.Y, MathF.Max(room.Y - Counters - size.Y, foot.Y));
        var kept = new Vector2(Math.Clamp(x, place.X - slack, place.X + slack), y);
        if (Object.Find("tail")?.Rect is { } tail)
            tail.AnchoredPosition = tail.AnchoredPosition with { X = (place.X - kept.X) / Object.LocalScale.X };
        return kept;
    }
}
