using System.Numerics;
using Engine;
using Tuppets.Agents;
using Tuppets.Animals;
using Tuppets.Core;
using Tuppets.Ui;

namespace Tuppets.View;

/// <summary>Stays over an entity and grows with it when the view comes nearer.</summary>
public class EntityInfoComponent : MoveToGameObject
{
    private const float Height = 2;
    private const float OverHead = 0.1f;

    // Further along its edge it would point elsewhere. In units of the interface.
    private const float MostDetour = 240;

    /// <summary>For each cell of its width.</summary>
    private const float AnimalHeight = 1;

    /// <summary>Counts only for what is kept on the screen: false shows it only while its entity lies beyond.</summary>
    public bool ShowOnScreen = true;

    /// <summary>Counts only for what is kept on the screen: false lets it leave with its entity, once nothing of it would be seen.</summary>
    public bool ShowOffScreen = true;

    private FigureSkin? _figure;
    private Vector3 _middle;
    private int _knownRevision = -1;

    public GameEntity? Entity
    {
        get;
        set
        {
            field = value;
            (_figure, _knownRevision) = (null, -1);
        }
    }

    /// <summary>It lies at an edge or beside the display, not over its place.</summary>
    public bool IsAside { get; private set; }

    protected override float Scale => Zoom;

    /// <summary>Just above the head of who lives; none for a thing.</summary>
    /// <param name="entity">Whose head.</param>
    /// <param name="figure">Kept between calls: what shows a villager.</param>
    public static Vector3? FindOverHead(GameEntity entity, ref FigureSkin? figure)
    {
        var shown = (entity.Renderer as MeshRenderModule)?.PrefabInstance;
        if (entity.HasModule<AnimalDataProvider>())
            return shown is { } animal ? animal.Position with { Y = entity.Spatial.OccupiedCells.Bounds.Width * AnimalHeight } : Vector3.Zero;
        if (entity.GetModule<AgentModule>() is not { } agent)
            return null;
        // Children and elders are smaller; a new look comes with a new skin.
        figure = figure.Alive() ?? shown?.GetBelow<FigureSkin>();
        return (agent.Controller?.GetPosition() ?? Vector3.Zero) with { Y = (figure?.Bounds.Max.Y ?? Height) + OverHead };
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        _doScale = true;
    }

    protected override Vector3 GetWorldPosition()
    {
        if (Entity is not { Spatial: { } spatial } entity)
            return Vector3.Zero;
        if (FindOverHead(entity, ref _figure) is { } place)
            return place;
        if (_knownRevision != spatial.StateRevision)
        {
            _knownRevision = spatial.StateRevision;
            _middle = spatial.OccupiedCells.MiddleAt(Height);
        }
        return _middle;
    }

    // What an edge or the display would hide lies beside that, where nothing covers it.
    protected override Vector2 KeepInBounds(Vector2 place)
    {
        var (canvas, rect) = (CanvasSize, Object.Rect!);
        IsAside = false;
        var size = rect.Size * Zoom;
        var (pivot, most) = (size * rect.Pivot, Vector2.Max(Vector2.Zero, canvas - size));
        var corner = place - pivot;
        // What is told over a place and at the edge is told by one of both.
        var hasLeft = corner.X < -size.X || corner.Y < -size.Y || corner.X > canvas.X || corner.Y > canvas.Y;
        if (!ShowOnScreen && !hasLeft)
            return place with { X = (canvas.X + rect.Width) * Zoom };
        if (!ShowOffScreen && hasLeft)
            return place;
        var edge = TowardsMiddle(corner, most);
        var wanted = new Area(edge.X, edge.Y, size.X, size.Y);
        if (edge == corner && HudRoom.IsFree(wanted, HudRoom.Covered))
            return place;
        IsAside = true;
        // Rather along its edge, so that it goes on pointing there.
        var (low, high) = edge.X == corner.X && edge.Y == corner.Y ? (Vector2.Zero, most)
            : edge.X == 0 || edge.X == most.X ? (edge with { Y = 0 }, edge with { Y = most.Y }) : (edge with { X = 0 }, edge with { X = most.X });
        var along = HudRoom.Find(wanted, low, high, HudRoom.Covered);
        if (along is { } found && Vector2.Distance(found, edge) < MostDetour)
            return found + pivot;
        return (HudRoom.Find(wanted, Vector2.Zero, most, HudRoom.Covered) ?? edge) + pivot;
    }

    /// <summary>Where the way from the middle of the screen to a place leaves it.</summary>
    private static Vector2 TowardsMiddle(Vector2 corner, Vector2 most)
    {
        var (half, away) = (most / 2, Vector2.Abs(corner - (most / 2)));
        var share = MathF.Min(away.X > half.X ? half.X / away.X : 1, away.Y > half.Y ? half.Y / away.Y : 1);
        return share == 1 ? corner : Vector2.Clamp(half + ((corner - half) * share), Vector2.Zero, most);
    }
}
