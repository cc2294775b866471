/*
 * Serves as the manager of entities outside a park, so that GameEntity.EntityManager is never null
 * and its users need no check. Queries answer with empty views, empty lists or null, and changes
 * have no effect.
 */
namespace Tuppets.Core;

/// <summary>The manager of entities that stand in no park: knows nothing and does nothing.</summary>
internal sealed class NullEntityManager : IEntityManager
{
    /// <summary>
    /// Shared by all such entities, which works because it holds no state.
    /// </summary>
    public static readonly NullEntityManager Instance = new();

    private NullEntityManager()
    {
    }

    public void AddEntity(GameEntity ent)
    {
    }

    /// <summary>
    /// A default view has neither index nor members, so a foreach ends at once.
    /// </summary>
    public EntityView GetEntitiesOfType(GameEntityType type) => default;

    /// <summary>
    /// A new list for each call, so a caller may add to it.
    /// </summary>
    public List<GameEntity> GetEntitiesOfTypes(params GameEntityType[] types) => [];

    public GameEntity? GetGroundEntity(Cell cell) => null;

    public EntityView GetNonGroundEntitiesAt(Cell cell, bool ignoreAgents) => default;

    public EntityView GetLayerEntitiesAt(Cell cell, string layerName) => default;

    public EntityView GetNonGroundEntitiesAtOfTypes(Cell cell, params GameEntityType[] types) => default;

    /// <summary>
    /// Does not dispose the entity, unlike SilentEntityManager.
    /// </summary>
    public void RemoveEntity(GameEntity entity)
    {
    }

    public EntityView GetEntitiesOfRendererLayer(string layer) => default;

    public EntityView GetEntities() => default;

    public void AddEntities(IEnumerable<GameEntity> entities, string layer)
    {
    }

    public void RemoveEntities(IEnumerable<GameEntity> entities)
    {
    }

    public void AddStaticEntity(GameEntity entity)
    {
    }

    public void RemoveStaticEntity(GameEntity entity)
    {
    }

    public IReadOnlyList<GameEntity> GetStaticEntities() => [];

    public void Dispose()
    {
    }
}
