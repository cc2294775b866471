namespace Hollbek.Animations;

/// <summary>Animations that wait for their turn. Whoever is told that his was taken back may ask for a new one at once.</summary>
public sealed class PlaybackQueue
{
    private readonly Queue<AutoAnimationPlaybackItem> _items = new();
    private bool _isClearing;

    public bool IsFree => _items.Count == 0 && !_isClearing;

    public void Enqueue(AutoAnimationPlaybackItem item) => _items.Enqueue(item);

    public AutoAnimationPlaybackItem? Peek() => _items.TryPeek(out var item) ? item : null;

    public AutoAnimationPlaybackItem? Dequeue() => _items.TryDequeue(out var item) ? item : null;

    public void Clear()
    {
        if (_items.Count == 0)
            return;
        var items = _items.ToArray();
        _items.Clear();
        var wasClearing = _isClearing;
        _isClearing = true;
        try
        {
            foreach (var item in items)
                item.Abort();
        }
        finally
        {
            _isClearing = wasClearing;
        }
    }
}
