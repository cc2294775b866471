using System.Numerics;

namespace Engine;

/// <summary>The few boxes around everything that changed since the last frame.</summary>
internal sealed class DirtyRegion
{
    private const int MostBoxes = 4;

    private readonly List<PixelBox> _boxes = [];

    public IReadOnlyList<PixelBox> Boxes => _boxes;

    public void Clear() => _boxes.Clear();

    public void Add(in PixelBox box)
    {
        var best = -1;
        var cost = float.MaxValue;
        for (var i = 0; i < _boxes.Count; i++)
        {
            var extra = _boxes[i].With(box).Surface - _boxes[i].Surface;
            if (extra < cost)
                (best, cost) = (i, extra);
        }
        if (best < 0 || (cost > (box.Surface * 3) + 4000 && _boxes.Count < MostBoxes))
            _boxes.Add(box);
        else
            _boxes[best] = _boxes[best].With(box);
    }

    /// <summary>Finds the quads that changed. Equal ones at both ends are skipped, so one more or less in the middle does no harm.</summary>
    public void Compare(QuadList now, QuadList before)
    {
        var least = Math.Min(now.Count, before.Count);
        int front = 0, back = 0;
        while (front < least && QuadList.AreSame(now, front, before, front))
            front++;
        if (front == now.Count && front == before.Count)
            return;
        while (back < least - front && QuadList.AreSame(now, now.Count - back - 1, before, before.Count - back - 1))
            back++;
        var isSameCount = now.Count == before.Count;
        for (var i = front; i < now.Count - back; i++)
        {
            if (!isSameCount || !QuadList.AreSame(now, i, before, i))
                Add(now.BoundsOf(i));
        }
        for (var i = front; i < before.Count - back; i++)
        {
            if (!isSameCount || !QuadList.AreSame(now, i, before, i))
                Add(before.BoundsOf(i));
        }
    }

    /// <summary>The boxes on whole pixels within a picture, a little larger for soft edges.</summary>
    public IEnumerable<(int X, int Y, int Width, int Height)> Pixels(Vector2 size)
    {
        foreach (var box in _boxes)
        {
            int x = Math.Max(0, (int)box.Left - 1), y = Math.Max(0, (int)box.Top - 1);
            int right = Math.Min((int)size.X, (int)box.Right + 2), bottom = Math.Min((int)size.Y, (int)box.Bottom + 2);
            if (right > x && bottom > y)
                yield return (x, y, right - x, bottom - y);
        }
    }
}
