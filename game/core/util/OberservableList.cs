/*
 * Forwards the list operations to a private List<T> and ends additions, insertions and removals in
 * RaiseChanged. The handlers run synchronously after the change, so they see the new state before
 * the changing method returns. PagedList derives from this class and recounts its page on the
 * event.
 */
using System.Collections;

namespace Tuppets.Core;

/// <summary>A list that tells when it has changed. Replacing one item and clearing go unannounced.</summary>
public class OberservableList<T> : IList<T>
{
    private readonly List<T> _items = [];

    /// <summary>Comes with the list as sender and no argument.</summary>
    public event EventHandler? OnChanged;

    public int Count => _items.Count;

    public bool IsReadOnly => false;

    public T this[int index]
    {
        get => _items[index];
        set => _items[index] = value;
    }

    public void Add(T item)
    {
        _items.Add(item);
        RaiseChanged();
    }

    public void AddRange(IEnumerable<T> items)
    {
        // The whole batch raises one event, even if it is empty.
        _items.AddRange(items);
        RaiseChanged();
    }

    public void Insert(int index, T item)
    {
        _items.Insert(index, item);
        RaiseChanged();
    }

    public void InsertRange(int index, IEnumerable<T> items)
    {
        _items.InsertRange(index, items);
        RaiseChanged();
    }

    public void RemoveAt(int index)
    {
        // An index out of range throws here, before any handler is told.
        _items.RemoveAt(index);
        RaiseChanged();
    }

    public void RemoveRange(int index, int count)
    {
        _items.RemoveRange(index, count);
        RaiseChanged();
    }

    public bool Remove(T item)
    {
        var removed = _items.Remove(item);
        if (removed)
            RaiseChanged();
        return removed;
    }

    public int RemoveAll(Predicate<T> predicate)
    {
        // Handlers hear of it once, however many items went, and not at all if none matched.
        var removed = _items.RemoveAll(predicate);
        if (removed > 0)
            RaiseChanged();
        return removed;
    }

    public void Clear() => _items.Clear();

    public bool Contains(T item) => _items.Contains(item);

    public void CopyTo(T[] array, int arrayIndex) => _items.CopyTo(array, arrayIndex);

    public int IndexOf(T item) => _items.IndexOf(item);

    /// <summary>
    /// This is the enumerator of the inner list, so changing the list inside a foreach makes the
    /// next step throw.
    /// </summary>
    public IEnumerator<T> GetEnumerator() => _items.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    private void RaiseChanged() => OnChanged?.Invoke(this, null!);
}
