/*
 * Owns a park's entities: an EntityCollection holds them and answers the queries, while static
 * entities sit in a list of their own. Single additions and removals go through AddEntities and
 * RemoveEntities, so a subclass that overrides those two catches them all. An added entity gets
 * this manager; a removed one loses it and is disposed.
 */
namespace Tuppets.Core;

/// <summary>The entities of a visited park: nobody is told when they come and go.</summary>
public class SilentEntityManager(IMessageBus bus) : IEntityManager
{
    public const string LAYER_GAME_OBJECT = "GameObject";
    public const string LAYER_GROUND = "Ground";
    public const string LAYER_AGENT = "Agent";

    private readonly EntityCollection _entities = new(bus);
    private readonly List<GameEntity> _staticEntities = [];
    private bool _disposed;

    /// <summary>
    /// The entity needs its Renderer by now, as the layer is read from it.
    /// </summary>
    public void AddEntity(GameEntity ent) => AddEntities([ent], ent.Renderer.Layer);

    public EntityView GetEntitiesOfType(GameEntityType type) => _entities.GetEntitiesOfTypeName(type.TypeString);

    /// <summary>
    /// Copies the results into a new list, so entities may be added or removed while it is
    /// iterated. A type given twice lists its entities twice.
    /// </summary>
    public List<GameEntity> GetEntitiesOfTypes(params GameEntityType[] types)
    {
        var result = new List<GameEntity>();
        foreach (var type in types)
            result.AddRange(GetEntitiesOfType(type));
        return result;
    }

    public GameEntity? GetGroundEntity(Cell cell)
    {
        GameEntity? ground = null;
        foreach (var entity in GetLayerEntitiesAt(cell, LAYER_GROUND))
        {
            // Ground that covers the cell but is anchored on another does not count.
            if (entity.Spatial.Cell != cell)
                continue;
            ground = ground == null ? entity : throw new InvalidOperationException($"Two ground entities at {cell}.");
        }
        return ground;
    }

    // Villagers cover no cells, so they are found by where they stand.
    public EntityView GetNonGroundEntitiesAt(Cell cell, bool ignoreAgents) =>
        _entities.GetEntitiesAt(cell, LAYER_GAME_OBJECT, standingLayer: ignoreAgents ? null : LAYER_AGENT);

    public EntityView GetLayerEntitiesAt(Cell cell, string layerName) => _entities.GetEntitiesAt(cell, layerName);

    /// <summary>
    /// Passes no layer, so the types alone narrow the result.
    /// </summary>
    public EntityView GetNonGroundEntitiesAtOfTypes(Cell cell, params GameEntityType[] types) =>
        _entities.GetEntitiesAt(cell, null, types);

    public void RemoveEntity(GameEntity entity) => RemoveEntities([entity]);

    public EntityView GetEntitiesOfRendererLayer(string layer) => _entities.GetEntitiesOfRendererLayer(layer);

    public EntityView GetEntities() => _entities.GetEntities();

    /// <summary>
    /// The layer is not read here; EntityManager passes it on in its message.
    /// </summary>
    public virtual void AddEntities(IEnumerable<GameEntity> entities, string layer)
    {
        foreach (var entity in entities)
        {
            // Modules that listen for a new manager run now, before the entity is in the
            // collection.
            entity.EntityManager = this;
            _entities.Add(entity);
        }
    }

    public virtual void RemoveEntities(IEnumerable<GameEntity> entities)
    {
        // Copied first, because the caller may pass a live view of this manager, which the
        // removals would change under the loop.
        foreach (var entity in entities.ToArray())
        {
            // Must come before Dispose, which clears the entity's Spatial and Renderer. The
            // manager is also taken away first, while the modules are still there to be told.
            _entities.Remove(entity);
            entity.EntityManager = null!;
            entity.Dispose();
        }
    }

    /// <summary>
    /// Neither sets the entity's manager nor adds it to the collection, so the queries above do not
    /// find it.
    /// </summary>
    public void AddStaticEntity(GameEntity entity) => _staticEntities.Add(entity);

    public void RemoveStaticEntity(GameEntity entity) => _staticEntities.Remove(entity);

    /// <summary>
    /// Hands out the list itself: later additions and removals show in it.
    /// </summary>
    public IReadOnlyList<GameEntity> GetStaticEntities() => _staticEntities;

    public void Dispose() => Dispose(true);

    protected virtual void Dispose(bool explicitCall)
    {
        if (!_disposed)
        {
            _disposed = true;
            _entities.Dispose();
        }
    }
}
