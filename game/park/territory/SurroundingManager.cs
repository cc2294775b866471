/*
 * Keeps an index from cells to landscape objects, so that whatever lies under a building can be
 * hidden. Loaded levels fill the index, built and moved entities update the objects through Check,
 * and a completed park hides all that is built over. A visit to a friend empties the index and
 * clears _active, which makes level loads and park completion pass without effect until the
 * return. _parkStands records that the own park was completed, so levels loaded later are compared
 * with its buildings at once.
 */
using Tuppets.Core;

namespace Tuppets.Park;

/// <summary>Takes the landscape away where the player builds, and brings it back where something has moved off. Only in the own park.</summary>
public class SurroundingManager(IMessageBus bus, IInstanceManager instanceManager) : InitializableService(bus)
{
    /// <summary>
    /// Only HideBuiltOver goes by these types; messages about built or moved entities are handled
    /// whatever the type.
    /// </summary>
    private static readonly GameEntityType[] _builtTypes =
    [
        GameEntityTypeDrask.CONSTRUCTIONS,
        GameEntityTypeDrask.BUILDINGS,
        GameEntityTypeDrask.DECORATIONS,
        GameEntityTypeDrask.ENCLOSURES,
        GameEntityTypeDrask.FIELD,
        GameEntityTypeDrask.CONTAINER,
    ];

    private readonly HashSet<SurroundingObject> _objects = [];
    private readonly Dictionary<(int X, int Y), HashSet<SurroundingObject>> _objectsXY = [];
    private bool _active = true;
    private bool _parkStands;

    public override int PriorityNum => 0;

    public void Clear()
    {
        _objects.Clear();
        _objectsXY.Clear();
    }

    public void AddObject(SurroundingObject thing)
    {
        // An object is entered under each cell that it covers, so one of 2 by 3 cells stands in
        // six sets. With empty bounds it is in _objects but under no cell, and Check does not
        // reach it.
        _objects.Add(thing);
        foreach (var cell in CellsOf(thing.Bounds))
        {
            if (!_objectsXY.TryGetValue(cell, out var things))
                _objectsXY[cell] = things = [];
            things.Add(thing);
        }
    }

    /// <summary>Shows or hides all that reaches into the rectangle.</summary>
    public void Check(Rectangle2D bounds, bool show)
    {
        foreach (var cell in CellsOf(bounds))
        {
            // An object that covers several of the cells is met more than once. That does no harm,
            // as Show and Hide set a fixed state and do not toggle.
            foreach (var thing in _objectsXY.GetValueOrDefault(cell) ?? [])
            {
                // Destroyed objects stay in the index until Clear, so they have to be passed over
                // here.
                if (thing.IsDestroyed)
                    continue;
                if (show)
                    thing.Show();
                else
                    thing.Hide();
            }
        }
    }

    protected override void InitializeSelf()
    {
        AddSubscribtionForCleanup(_bus.Subscribe<LevelLoadedMessage>(OnLevelLoaded));
        AddSubscribtionForCleanup(_bus.Subscribe<GameEntityBuiltMessage>(message => Check(message.GameEntity.Spatial.OccupiedCells.Bounds, false)));
        AddSubscribtionForCleanup(_bus.Subscribe<GameEntityMovedMessage>(OnMoved));
        AddSubscribtionForCleanup(_bus.Subscribe<CompleteParkHandledMessage>(OnParkComplete));
        AddSubscribtionForCleanup(_bus.Subscribe<SwitchToFriendParkMessage>(_ =>
        {
            Clear();
            _active = false;
        }));
        AddSubscribtionForCleanup(_bus.Subscribe<SwitchToOwnParkMessage>(_ => _active = true));
        IsInitializedSelf = true;
    }

    protected override void DeInitializeSelf()
    {
        Clear();
        _parkStands = false;
        _active = true;
    }

    private static IEnumerable<(int X, int Y)> CellsOf(Rectangle2D bounds)
    {
        // X2 and Y2 are exclusive: from X 4 to X2 6 the cells are 4 and 5, and an empty rectangle
        // yields none.
        for (var x = bounds.X; x < bounds.X2; x++)
        {
            for (var y = bounds.Y; y < bounds.Y2; y++)
                yield return (x, y);
        }
    }

    private void OnLevelLoaded(LevelLoadedMessage message)
    {
        if (!_active || message.Level is not { } level)
            return;
        var things = level.AllBelow<SurroundingObject>().ToList();
        things.ForEach(AddObject);
        // After a visit the levels are loaded anew, below a park that stands already.
        if (_parkStands)
            HideBuiltOver(things);
    }

    private void OnMoved(GameEntityMovedMessage message)
    {
        var now = message.GameEntity.Spatial.OccupiedCells.Bounds;
        // The old place is shown before the new one is hidden. Three cells moved from x 4 to x 5
        // overlap at 5 and 6, and the other order would uncover the landscape there again. The
        // message gives the old corner; the size is that of the present bounds.
        Check(new Rectangle2D(message.Old.X, message.Old.Y, now.Width, now.Height, 0, 0), true);
        Check(now, false);
    }

    private void OnParkComplete(CompleteParkHandledMessage message)
    {
        if (_active)
        {
            _parkStands = true;
            HideBuiltOver(_objects);
        }
    }

    private void HideBuiltOver(IEnumerable<SurroundingObject> things)
    {
        // The bounds are gathered once, before the loop, and compared with each object that is
        // still visible; one overlap is enough to hide it.
        var built = instanceManager.Own.EntityManager.GetEntitiesOfTypes(_builtTypes).ConvertAll(entity => entity.Spatial.OccupiedCells.Bounds);
        foreach (var thing in things)
        {
            if (!thing.IsDestroyed && thing.IsVisible && built.Exists(thing.Bounds.Intersects))
                thing.Hide();
        }
    }
}
