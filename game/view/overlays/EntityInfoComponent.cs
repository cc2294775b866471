using System.Numerics;
using Tuppets.Agents;
using Tuppets.Animals;
using Tuppets.Core;

namespace Tuppets.View;

/// <summary>Stays over an entity and grows with it when the view comes nearer.</summary>
public class EntityInfoComponent : MoveToGameObject
{
    private const float Height = 2;
    private const float FigureHeight = 3;

    /// <summary>For each cell of its width.</summary>
    private const float AnimalHeight = 1;

    /// <summary>Counts only for what is kept on the screen: false shows it only while its entity lies beyond.</summary>
    public bool ShowOnScreen = true;

    private Vector3 _middle;
    private int _knownRevision = -1;

    public GameEntity? Entity
    {
        get;
        set
        {
            field = value;
            _knownRevision = -1;
        }
    }

    protected override float Scale => Zoom;

    protected override void OnAwake()
    {
        base.OnAwake();
        _doScale = true;
    }

    protected override Vector3 GetWorldPosition()
    {
        if (Entity is not { Spatial: { } spatial } entity)
        {
            return Vector3.Zero;
        }
        if (entity.HasModule<AnimalDataProvider>())
        {
            return (entity.Renderer as MeshRenderModule)?.PrefabInstance is { } animal ? animal.Position with { Y = spatial.OccupiedCells.Bounds.Width * AnimalHeight } : Vector3.Zero;
        }
        if (entity.GetModule<AgentModule>() is { } agent)
        {
            return (agent.Controller?.GetPosition() ?? Vector3.Zero) with { Y = FigureHeight };
        }
        if (_knownRevision != spatial.StateRevision)
        {
            _knownRevision = spatial.StateRevision;
            _middle = spatial.OccupiedCells.MiddleAt(Height);
        }
        return _middle;
    }

    protected override Vector2 KeepInBounds(Vector2 place)
    {
        var canvas = CanvasSize;
        var size = Object.Rect!.Size;
        var half = size * Zoom / 2;
        var kept = place;
        if (place.X > canvas.X)
        {
            kept.X = canvas.X - half.X;
        }
        else if (place.X + size.X < 0)
        {
            kept.X = half.X;
        }
        if (place.Y < 0)
        {
            kept.Y = half.Y;
        }
        else if (place.Y - size.Y > canvas.Y)
        {
            kept.Y = canvas.Y - half.Y;
        }
        if (kept == place && !ShowOnScreen)
        {
            kept.X = (canvas.X + size.X) * Zoom;
        }
        return kept;
    }
}
