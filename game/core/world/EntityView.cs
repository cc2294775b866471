/*
 * Lists entities in two passes: first those a CellIndex holds for one cell, filtered by layer and
 * types, then the members of a set. Either source may be absent, and a default view has neither,
 * so it is empty. Without a cell the whole set is listed; with one, only the members anchored
 * there. The view holds references, not results, so each enumeration reads the sources as they are
 * then.
 */
using System.Collections;

namespace Tuppets.Core;

/// <summary>
/// Entities of a park, found while they are iterated. A foreach and the operations below allocate nothing. Whoever adds,
/// removes or moves entities meanwhile copies the view first.
/// </summary>
public readonly struct EntityView : IEnumerable<GameEntity>
{
    private readonly HashSet<GameEntity>? _members;
    private readonly CellIndex? _index;
    private readonly Cell? _cell;
    private readonly string? _layer;
    private readonly GameEntityType[]? _types;

    /// <summary>All of the members.</summary>
    internal EntityView(HashSet<GameEntity>? members) => _members = members;

    /// <summary>Those that cover the cell and are of the layer and types, then the members anchored on the cell.</summary>
    internal EntityView(CellIndex index, Cell cell, string? layer, GameEntityType[]? types, HashSet<GameEntity>? members)
    {
        _index = index;
        _cell = cell;
        _layer = layer;
        _types = types;
        _members = members;
    }

    public bool Any() => GetEnumerator().MoveNext();

    public int Count()
    {
        // Without an index there is no cell to filter by either, so the size of the set is the
        // answer; a default view gives 0.
        if (_index == null)
            return _members?.Count ?? 0;
        var count = 0;
        foreach (var _ in this)
            count++;
        return count;
    }

    public GameEntity? FirstOrDefault()
    {
        var entities = GetEnumerator();
        return entities.MoveNext() ? entities.Current : null;
    }

    public Enumerator GetEnumerator() => new(this);

    IEnumerator<GameEntity> IEnumerable<GameEntity>.GetEnumerator() => GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>
    /// Filters the entities from the index alone; the set's members are tested only for their cell.
    /// </summary>
    private bool Accepts(GameEntity entity)
    {
        if (_layer != null && entity.Renderer.Layer != _layer)
            return false;
        // Null types accept every entity, an empty array none. Once types are given, an entity
        // without a template name module is left out.
        return _types == null
            || (entity.GetModule<ITemplateNameProviderModule>() is { } provider && Array.IndexOf(_types, provider.GameEntityType) >= 0);
    }

    public struct Enumerator : IEnumerator<GameEntity>
    {
        private readonly EntityView _view;
        private readonly int _version;
        /// <summary>
        /// Must not be readonly: MoveNext would then advance a copy of this struct and never get
        /// past the first member.
        /// </summary>
        private HashSet<GameEntity>.Enumerator _members;
        private int _next;

        internal Enumerator(EntityView view)
        {
            _view = view;
            if (view._index != null)
            {
                _version = view._index.Version;
                _next = view._index.First(view._cell!.X, view._cell.Y);
            }
            if (view._members != null)
                _members = view._members.GetEnumerator();
        }

        public GameEntity Current { get; private set; } = null!;

        readonly object IEnumerator.Current => Current;

        public bool MoveNext()
        {
            // Slot 0 ends the chain of the cell, and is also the start when the view has no index.
            while (_next != 0)
            {
                // Compared before each read, so that a slot number taken earlier is not followed
                // in a changed index.
                if (_view._index!.Version != _version)
                    throw new InvalidOperationException("Entities were added, removed or moved while they were listed.");
                Current = _view._index.Read(_next, out _next);
                if (_view.Accepts(Current))
                    return true;
            }
            while (_view._members != null && _members.MoveNext())
            {
                Current = _members.Current;
                if (_view._cell == null || Current.Spatial.Cell == _view._cell)
                    return true;
            }
            return false;
        }

        readonly void IEnumerator.Reset() => throw new NotSupportedException();

        public readonly void Dispose()
        {
        }
    }
}
