using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>An area of the map, as a distance: negative inside, positive outside.</summary>
public sealed class LandShape
{
    private readonly Ribbon? _along;
    private readonly Vector2 _low;
    private readonly Vector2 _high;

    public LandShape(Ribbon along) => _along = along;

    public LandShape(Vector2 low, Vector2 high) => (_low, _high) = (low, high);

    /// <summary>Given by its corners, not along a line.</summary>
    public bool IsArea => _along is null;

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public float Distance(Vector2 at, float limit = 8)
    {
        if (_along != null)
            return _along.Distance(at, limit);
        var outside = Vector2.Max(_low - at, at - _high);
        return outside is { X: > 0, Y: > 0 } ? outside.Length() : MathF.Max(outside.X, outside.Y);
    }
}
