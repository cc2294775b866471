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

    /// <summary>For each cell of its width.</summary>
    private const float AnimalHeight = 1;

    /// <summary>Counts only for what is kept on the screen: false shows it only while its entity lies beyond.</summary>
    public bool ShowOnScreen = true;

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

    // What an edge would hide or cut lies at that edge, where nothing of the display covers it.
    protected override Vector2 KeepInBounds(Vector2 place)
    {
        var (canvas, rect) = (CanvasSize, Object.Rect!);
        if (!ShowOnScreen && place.X >= 0 && place.X <= canvas.X && place.Y >= 0 && place.Y <= canvas.Y)
            return place with { X = (canvas.X + rect.Width) * Zoom };
        var size = rect.Size * Zoom;
        var (pivot, most) = (size * rect.Pivot, canvas - size);
        var corner = place - pivot;
        var edge = Vector2.Clamp(corner, Vector2.Zero, Vector2.Max(Vector2.Zero, most));
        if (edge == corner)
            return place;
        var wanted = new Area(edge.X, edge.Y, size.X, size.Y);
        var isBeside = edge.X != corner.X;
        var (low, high) = (isBeside ? edge with { Y = 0 } : edge with { X = 0 }, isBeside ? edge with { Y = most.Y } : edge with { X = most.X });
        return (HudRoom.Find(wanted, low, high, HudRoom.Covered) ?? HudRoom.Find(wanted, Vector2.Zero, most, HudRoom.Covered) ?? edge) + pivot;
    }
}
