/*
 * Keeps items in a list where the parent of place p is at (p - 1) / 2.
 */
namespace Tuppets.Agents;

/// <summary>A binary heap with the smallest item on top.</summary>
public class PriorityQueueB<T>(IComparer<T> comparer)
{
    private readonly List<T> _items = [];

    public int Count => _items.Count;

    public void Clear() => _items.Clear();

    public void Push(T item)
    {
        _items.Add(item);
        var place = _items.Count - 1;
        // Larger parents move down until the item fits; from place 5 it goes to 2, then 0.
        while (place > 0 && comparer.Compare(item, _items[(place - 1) / 2]) < 0)
        {
            _items[place] = _items[(place - 1) / 2];
            place = (place - 1) / 2;
        }
        _items[place] = item;
    }

    public T Pop()
    {
        // An empty heap throws here, so callers check Count first.
        var top = _items[0];
        var item = _items[^1];
        _items.RemoveAt(_items.Count - 1);
        if (_items.Count == 0)
            return top;
        var place = 0;
        while (true)
        {
            var smallest = item;
            var next = place;
            // The last item sinks from the top, changing places with its smaller child until
            // neither child is smaller.
            for (var child = 2 * place + 1; child <= 2 * place + 2 && child < _items.Count; child++)
            {
                if (comparer.Compare(_items[child], smallest) < 0)
                    (smallest, next) = (_items[child], child);
            }
            _items[place] = smallest;
            if (next == place)
                return top;
            place = next;
        }
    }
}
