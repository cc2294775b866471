namespace Tuppets.Core;

/// <summary>A dense array whose first column and row can lie anywhere. A stored default reads as the caller's fallback.</summary>
public class Array2D<T>(int width, int height, int left, int top)
{
    private readonly int _offsetX = -left;
    private readonly int _offsetY = -top;
    private readonly int _sizeX = width;
    private readonly int _sizeY = height;
    private T[] _array = new T[width * height];

    public int left => -_offsetX;

    public int top => -_offsetY;

    public int right => left + _sizeX - 1;

    public int bottom => top + _sizeY - 1;

    public int width => _sizeX;

    public int height => _sizeY;

    public T get(int x, int y, T def) => localGet(x + _offsetX, y + _offsetY, def);

    /// <summary>As get, counted from the array's first column and row.</summary>
    public T localGet(int x, int y, T def)
    {
        if (!IsInside(x, y))
            return def;
        var value = _array[x + y * _sizeX];
        return EqualityComparer<T>.Default.Equals(value, default) ? def : value;
    }

    public T directGet(int x, int y) => _array[x + y * _sizeX];

    public void set(int x, int y, T content)
    {
        if (!IsInside(x + _offsetX, y + _offsetY))
            throw new ArgumentOutOfRangeException(nameof(x), $"({x}, {y}) lies outside the array.");
        _array[x + _offsetX + (y + _offsetY) * _sizeX] = content;
    }

    public void fill(T content) => Array.Fill(_array, content);

    public void replace(T before, T after) => _array.AsSpan().Replace(before, after, EqualityComparer<T>.Default);

    public void clear() => _array = new T[_sizeX * _sizeY];

    public Array2D<T> clone() => clipped(left, top, width, height);

    /// <summary>A copy of the given part of the plane, with defaults where this array ends.</summary>
    public Array2D<T> clipped(int x, int y, int width, int height)
    {
        var result = new Array2D<T>(width, height, x, y);
        var firstColumn = Math.Max(x, left);
        var columns = Math.Min(x + width, right + 1) - firstColumn;
        for (var row = Math.Max(y, top); row < Math.Min(y + height, bottom + 1) && columns > 0; row++)
            Array.Copy(_array, firstColumn - left + (row - top) * _sizeX, result._array, firstColumn - x + (row - y) * width, columns);
        return result;
    }

    private bool IsInside(int x, int y) => x >= 0 && x < _sizeX && y >= 0 && y < _sizeY;
}
