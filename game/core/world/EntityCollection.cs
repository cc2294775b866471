/*
 * Keeps a set of entities and finds them by layer, template name or grid position. _members
 * decides who belongs; Add and Remove bring the other indexes into line with it. When the bus
 * reports that an entity was flipped, moved or deformed, UpdateCells compares its present cells
 * with those recorded in _positionsByEntity and corrects the cell index. Lookups return an
 * EntityView made from these indexes. Dispose ends the subscriptions and disposes the members as
 * well.
 */
using System.Collections;

namespace Tuppets.Core;

/// <summary>
/// Entities with an index by layer, by type and by cell. The index of cells follows the members that publish their moves.
/// </summary>
public class EntityCollection : ICollection<GameEntity>, IDisposable
{
    private const string UnknownTemplate = "unknown";

    private readonly Dictionary<string, HashSet<GameEntity>> _entitiesByLayer = [];
    private readonly Dictionary<string, HashSet<GameEntity>> _entitiesByType = [];
    private readonly CellIndex _entitiesByCell = new();
    private readonly HashSet<GameEntity> _members = [];
    /// <summary>
    /// The cells under which each member was last indexed. By the time a message arrives the entity
    /// already reports its new cells, so the old ones must be remembered here.
    /// </summary>
    private readonly Dictionary<GameEntity, List<Cell>> _positionsByEntity = [];
    private readonly MessageSubscriptionToken[] _subscriptionTokens;
    private bool _disposed;

    public EntityCollection(IMessageBus bus)
    {
        _subscriptionTokens =
        [
            bus.Subscribe<EntityFlippedMessage>(message => UpdateCells(message.Entity)),
            bus.Subscribe<EntityMovedMessage>(message => UpdateCells(message.Entity)),
            bus.Subscribe<EntityDeformedMessage>(message => UpdateCells(message.Entity)),
        ];
    }

    public virtual int Count => _members.Count;

    public virtual bool IsReadOnly => false;

    public virtual void Add(GameEntity item)
    {
        GetOrCreate(_entitiesByType, GetTemplateName(item)).Add(item);
        // Adding a member again must not reach this Add, which throws on a duplicate key; the
        // other steps tolerate repetition and refresh the cells.
        if (_members.Add(item))
            _positionsByEntity.Add(item, new List<Cell>(item.Spatial.OccupiedCells.Count));
        UpdateCells(item);
        GetOrCreate(_entitiesByLayer, item.Renderer.Layer).Add(item);
    }

    public virtual void Clear()
    {
        // Walks a copy because Remove changes _members, and goes through the virtual Remove so
        // that the indexes and any override take part.
        foreach (var entity in _members.ToArray())
            Remove(entity);
    }

    public virtual bool Contains(GameEntity item) => _members.Contains(item);

    public virtual void CopyTo(GameEntity[] array, int arrayIndex) => _members.CopyTo(array, arrayIndex);

    public virtual bool Remove(GameEntity item)
    {
        // For a non-member nothing is touched.
        if (!_members.Remove(item))
            return false;
        // Asks the entity for its template name again, so its module must still be there; without
        // it the search would go to the set for unknown templates.
        _entitiesByType.GetValueOrDefault(GetTemplateName(item))?.Remove(item);
        _positionsByEntity.Remove(item, out var cells);
        // Uses the recorded cells, not the present ones, which may already differ. Cells above
        // each other share one index entry: the first removes it and the next finds nothing to do.
        foreach (var cell in cells!)
            _entitiesByCell.Remove(cell.X, cell.Y, item);
        _entitiesByLayer.GetValueOrDefault(item.Renderer.Layer)?.Remove(item);
        return true;
    }

    public void ReRegisterEntity(GameEntity entity)
    {
        // For a non-member Remove does nothing, so this then amounts to a plain Add.
        Remove(entity);
        Add(entity);
    }

    public EntityView GetEntities() => new(_members);

    /// <summary>
    /// An unknown type passes null to the view and, unlike GetOrCreate, leaves no empty set behind.
    /// </summary>
    public EntityView GetEntitiesOfTypeName(string type) => new(_entitiesByType.GetValueOrDefault(type));

    public EntityView GetEntitiesOfRendererLayer(string layer) => new(_entitiesByLayer.GetValueOrDefault(layer));

    /// <summary>
    /// The index knows only column and row, so entities at any height are entered there; the 0
    /// merely completes the cell.
    /// </summary>
    public EntityView GetEntitiesOccupying(int x, int y) => new(_entitiesByCell, Cell.GetCell(x, y, 0), null, null, null);

    /// <summary>
    /// Entities of the layer and types that cover the cell, followed by those of the standing layer whose anchor it is.
    /// </summary>
    internal EntityView GetEntitiesAt(Cell cell, string? layer, GameEntityType[]? types = null, string? standingLayer = null) =>
        new(_entitiesByCell, cell, layer, types, standingLayer == null ? null : _entitiesByLayer.GetValueOrDefault(standingLayer));

    public virtual IEnumerator<GameEntity> GetEnumerator() => _members.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public void Dispose() => Dispose(true);

    protected virtual void Dispose(bool explicitCall)
    {
        if (_disposed)
            return;
        _disposed = true;
        // Unsubscribes first, so that messages published while the entities are disposed no longer
        // reach UpdateCells.
        foreach (var token in _subscriptionTokens)
            token.Dispose();
        // A copy, so that an entity may leave the collection during its own disposal without
        // upsetting the loop.
        foreach (var entity in _members.ToArray())
            entity.Dispose();
    }

    private static string GetTemplateName(GameEntity entity) =>
        entity.GetModule<ITemplateNameProviderModule>()?.TemplateName ?? UnknownTemplate;

    private static HashSet<GameEntity> GetOrCreate(Dictionary<string, HashSet<GameEntity>> sets, string key)
    {
        if (!sets.TryGetValue(key, out var set))
            sets.Add(key, set = []);
        return set;
    }

    // PERF: touches only the cells that the entity left or entered, so it keeps its place in all others.
    private void UpdateCells(GameEntity entity)
    {
        // The bus also reports entities that aren't members; they have no entry and are ignored.
        if (!_positionsByEntity.TryGetValue(entity, out var cells))
            return;
        var occupied = entity.Spatial.OccupiedCells;
        // Removal must come before adding. An entity going from X 2 and 3 to 3 and 4 loses its
        // entry at 2, keeps that at 3, where Add finds it present, and gains one at 4. If it only
        // leaves one height of a column, this loop drops the shared entry and the next one
        // restores it.
        foreach (var cell in cells)
        {
            if (!occupied.Contains(cell))
                _entitiesByCell.Remove(cell.X, cell.Y, entity);
        }
        cells.Clear();
        foreach (var cell in occupied)
        {
            _entitiesByCell.Add(cell.X, cell.Y, entity);
            cells.Add(cell);
        }
    }
}
