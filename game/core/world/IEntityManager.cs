namespace Tuppets.Core;

/// <summary>
/// Owns the entities of one park. Results are live views: copy one before adding, removing or moving entities while
/// iterating it.
/// </summary>
public interface IEntityManager : IDisposable
{
    void AddEntity(GameEntity ent);

    EntityView GetEntitiesOfType(GameEntityType type);

    List<GameEntity> GetEntitiesOfTypes(params GameEntityType[] types);

    GameEntity? GetGroundEntity(Cell cell);

    /// <summary>Park objects that cover the cell, then, unless ignored, the villagers who stand on it.</summary>
    EntityView GetNonGroundEntitiesAt(Cell cell, bool ignoreAgents);

    EntityView GetLayerEntitiesAt(Cell cell, string layerName);

    EntityView GetNonGroundEntitiesAtOfTypes(Cell cell, params GameEntityType[] types);

    /// <summary>Removes and disposes the entity.</summary>
    void RemoveEntity(GameEntity entity);

    EntityView GetEntitiesOfRendererLayer(string layer);

    EntityView GetEntities();

    void AddEntities(IEnumerable<GameEntity> entities, string layer);

    void RemoveEntities(IEnumerable<GameEntity> entities);

    void AddStaticEntity(GameEntity entity);

    void RemoveStaticEntity(GameEntity entity);

    IReadOnlyList<GameEntity> GetStaticEntities();
}
