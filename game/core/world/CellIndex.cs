using System.Runtime.InteropServices;

namespace Tuppets.Core;

/// <summary>
/// Which entities cover a column and row. All entries lie in one array, chained from cell to cell, so that moving an
/// entity over fresh ground allocates nothing.
/// </summary>
internal sealed class CellIndex
{
    private readonly Dictionary<(int X, int Y), int> _first = [];
    private Entry[] _entries = new Entry[64];
    private int _used = 1;
    private int _free;

    /// <summary>Changes with the content, so that a view can tell that it has become stale.</summary>
    public int Version { get; private set; }

    /// <summary>The first entry of a cell; 0 ends a chain.</summary>
    public int First(int x, int y) => _first.GetValueOrDefault((x, y));

    public GameEntity Read(int entry, out int next)
    {
        next = _entries[entry].Next;
        return _entries[entry].Entity;
    }

    public void Add(int x, int y, GameEntity entity)
    {
        ref var first = ref CollectionsMarshal.GetValueRefOrAddDefault(_first, (x, y), out _);
        var last = 0;
        for (var entry = first; entry != 0; entry = _entries[entry].Next)
        {
            if (_entries[entry].Entity == entity)
                return;
            last = entry;
        }
        var added = Take(entity);
        if (last == 0)
            first = added;
        else
            _entries[last].Next = added;
        Version++;
    }

    public void Remove(int x, int y, GameEntity entity)
    {
        var before = 0;
        for (var entry = First(x, y); entry != 0; entry = _entries[entry].Next)
        {
            if (_entries[entry].Entity == entity)
            {
                Unlink(x, y, before, entry);
                return;
            }
            before = entry;
        }
    }

    private void Unlink(int x, int y, int before, int entry)
    {
        if (before == 0)
            _first[(x, y)] = _entries[entry].Next;
        else
            _entries[before].Next = _entries[entry].Next;
        _entries[entry] = new Entry(null!, _free);
        _free = entry;
        Version++;
    }

    private int Take(GameEntity entity)
    {
        var entry = _free;
        if (entry != 0)
        {
            _free = _entries[entry].Next;
        }
        else
        {
            entry = _used++;
            if (entry == _entries.Length)
                Array.Resize(ref _entries, entry * 2);
        }
        _entries[entry] = new Entry(entity, 0);
        return entry;
    }

    private struct Entry(GameEntity entity, int next)
    {
        public readonly GameEntity Entity = entity;
        public int Next = next;
    }
}
