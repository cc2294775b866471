using System.Numerics;
using Engine;
using Tuppets.Animals;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Ui;
using Tuppets.View;

namespace Tuppets.Tutorial;

// Where a panel floats: above its entity and the entity's pin, and on the screen for as long as the entity is.
public abstract partial class IngameInfo
{
    // In cells.
    private const float Lowest = 1;
    private const float Highest = 5;
    private const float FarAway = 4;
    private const int NeighbourhoodSqr = 12 * 12;

    // In units of the interface.
    private const float Tail = 14;
    private const float Sides = 8;
    private const float CountersAndName = 84;
    private const float LeastToEdge = 48;

    // Beyond a neighbour it would seem to be his.
    private const float ShortGap = 30;

    /// <summary>Words stay readable: a panel takes only this share of the zoom.</summary>
    private const float ZoomShare = 0.1f;

    private PanelRoom _room = null!;
    private Vector3 _foot;
    private float _height;
    private int _knownRevision = -1;

    /// <summary>What it covers once it has come to rest, from the lower left corner of the canvas.</summary>
    public Area Cover { get; private set; }

    /// <summary>Where its object is seen.</summary>
    public Area Subject { get; private set; }

    protected override float Scale => _pop * OpenScale;

    private static float OpenScale => 1 + ((Zoom - 1) * ZoomShare);

    protected override void OnAwake()
    {
        base.OnAwake();
        (_doScale, DoKeepInBounds) = (true, true);
        _room = new PanelRoom(Object, new Vector2(Sides, CountersAndName), ShortGap, IsLasting);
    }

    protected override Vector3 GetWorldPosition()
    {
        if (Entity?.Spatial is not { } spatial)
            return _foot;
        var shown = (Entity.Renderer as MeshRenderModule)?.PrefabInstance;
        var isCreature = shown != null && (Entity.HasModule<AnimalDataProvider>() || Entity.HasModule<PetsDataProvider>());
        // Whoever walks about below it doesn't take it from under the finger.
        var isLeftBehind = isCreature && Vector3.Distance(shown!.Position, _foot) > FarAway;
        if (_knownRevision < 0 || (_moveWithEntity && (isCreature ? isLeftBehind : _knownRevision != spatial.StateRevision)))
        {
            _knownRevision = spatial.StateRevision;
            // What doesn't go along stands where the walk ends.
            _foot = isCreature && _moveWithEntity ? shown!.Position : spatial.OccupiedCells.MiddleAt(0);
            var bounds = shown?.AllBelow<MeshDrawable>().Aggregate(Bounds.Empty, (all, part) => all.With(part.Bounds)) ?? Bounds.Empty;
            _height = bounds.IsEmpty ? Lowest : Math.Clamp(bounds.Max.Y, Lowest, Highest);
        }

        return _foot with { Y = _height };
    }

    protected override Vector2 GetScreenSpaceOffset() => new(ManualOffsetX, ManualOffsetY + Tail);

    protected override bool MayRest(Vector2 place)
    {
        var (cover, screen) = (_room.CoverAt(place), CanvasSize);
        return cover.X >= 0 && cover.Y >= 0 && cover.Right <= screen.X && cover.Top <= screen.Y && HudRoom.IsFree(cover, [.. HudRoom.Covered, .. FindPanelsBefore(), .. FindSigns(StaysOpen)]);
    }

    protected override Vector2 KeepInBounds(Vector2 place)
    {
        place.Y = MathF.Max(place.Y, PinUIRenderManager.Instance?.TopOfPins(Entity) + Tail ?? place.Y);
        var (screen, foot) = (CanvasSize, WorldToViewPortPoint(_foot));
        Subject = PanelRoom.FindArea(Entity.Picture(), screen);
        var isHere = foot.X >= 0 && foot.X <= screen.X && place.Y >= 0 && foot.Y <= screen.Y;
        // What can be tapped can be asked about, even if only a corner of it is seen.
        var isMeant = !IsLasting && (isHere || !Subject.Cut(new Area(0, 0, screen.X, screen.Y)).IsEmpty);
        Vector2? found = null;
        if (isHere || isMeant)
        {
            IEnumerable<Area>[] inFront = [HudRoom.Covered, FindPanelsBefore(), FindSigns(true)];
            // Somebody is to be sent to what the other panels are about.
            IEnumerable<Area>[] all = [.. inFront, IngameInfoManager.Instance?.FindOtherSubjects(this) ?? [], FindLandmarks()];
            // Without room it covers the last of these first. For the sake of neighbours it doesn't go far.
            for (var count = all.Length; count > 0 && found == null; count--)
            {
                found = _room.Find(place, Subject, screen, [.. all.Take(count).SelectMany(areas => areas)], isNear: count > inFront.Length);
                // Where neighbours stand close behind, it rather hides its own roof.
                if (IsLasting)
                    place.Y = MathF.Min(place.Y, Subject.Y + (Subject.Height * PanelRoom.FreePart));
            }
        }
        // Else it leaves the screen with its object: half of it behind the display would tell nothing.
        return found ?? (isMeant && !StaysOpen ? FindAnywhere() : new Vector2(-screen.X, place.Y));

        // In a lower corner of the screen its tail would only find room behind the round buttons.
        Vector2 FindAnywhere()
        {
            // Moved in from the edge, it still shows the way to its object and not to a neighbour.
            if (_room.Find(Vector2.Clamp(place, new Vector2(LeastToEdge, 0), screen - new Vector2(LeastToEdge)), Subject, screen, HudRoom.Covered) is { } nearEdge)
                return nearEdge;
            var cover = _room.CoverAt(place);
            return HudRoom.Find(cover, Vector2.Zero, screen - new Vector2(cover.Width, cover.Height), HudRoom.Covered) + place - new Vector2(cover.X, cover.Y) ?? place;
        }

        // What is tapped again and again: the villagers round the fire, who are to be sent, and the towers of closed land. What stays for hours leaves all neighbours free.
        IEnumerable<Area> FindLandmarks() => ServiceLocator.Get<IInstanceManager>().Current.EntityManager.GetEntitiesOfType(GameEntityTypeDrask.BUILDINGS)
            .Where(building => building != Entity && (building.GetModule<GatheringPlaceModule>() is not (null or RestingPlaceModule) || building.HasModule<IExtensionBuilding>()
                || (IsLasting && building.Spatial.CenterCell.DistanceSqr(Entity.Spatial.CenterCell) < NeighbourhoodSqr)))
            .Select(building => PanelRoom.FindArea(building.Picture(), screen));
    }

    private IEnumerable<Area> FindPanelsBefore() => IngameInfoManager.Instance?.FindPanelsBefore(this) ?? [];

    /// <summary>The pins of its object, and of its neighbours.</summary>
    private IEnumerable<Area> FindSigns(bool ofNeighbours) => PinUIRenderManager.Instance?.FindPins(Entity, ofNeighbours) ?? [];
}
