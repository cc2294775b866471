using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>The mist over land that isn't the tribe's yet. It never changes once made.</summary>
internal sealed class Fog
{
    // The first units beyond the border are only hazy: everybody sees what is to be had, and that it isn't the tribe's yet.
    private const float Haze = 0.3f;
    private const float HazeEdge = 1.5f;
    private const float ClearEdge = 3.5f;
    private const float Depth = 9;

    // Over landmarks that lie no further out than this, the mist is as thin as it is at the second distance.
    private const float FurthestGlimpse = 17;
    private const float Glimpse = 5.6f;

    // How much thicker or thinner it must be until somebody sees that.
    private const float Visible = 0.01f;

    // How far behind its foot the top of a landmark hides the ground.
    private const float Tall = 7;

    // From the middle of a large one to its front.
    private const float Foot = 3;

    private readonly LandPlan _plan;
    private readonly float[]? _distance;
    private readonly Vector2[] _glimpses = [];
    private readonly int _width;
    private readonly int _height;

    /// <param name="mask">White for locked cells, point (x, y) for cell (x, y). What has no colour yet is locked too. None: only the unknown land lies in mist.</param>
    public Fog(LandPlan plan, Texture? mask)
    {
        _plan = plan;
        if (mask is null)
            return;
        (_width, _height) = (mask.Width, mask.Height);
        _distance = Distances(mask.GetPixels(), _width, _height);
        _glimpses = [.. plan.Things.Where(thing => thing.IsLandmark && Outside(thing.At) < FurthestGlimpse).Select(thing => thing.At + Vector2.UnitY)];
    }

    /// <summary>Units beyond the open land; negative in it. Near landmarks it tells less than the truth.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public float Outside(Vector2 at)
    {
        var unknown = _plan.Unknown(at);
        if (_distance is null)
            return unknown;
        float x = Math.Clamp(at.X - 0.5f, 0, _width - 1.001f), y = Math.Clamp(at.Y - 0.5f, 0, _height - 1.001f);
        int i = ((int)y * _width) + (int)x;
        float fx = x - (int)x, fy = y - (int)y;
        var near = _distance[i] + ((_distance[i + 1] - _distance[i]) * fx);
        var far = _distance[i + _width] + ((_distance[i + _width + 1] - _distance[i + _width]) * fx);
        var outside = near + ((far - near) * fy);
        foreach (var glimpse in _glimpses)
            outside = MathF.Min(outside, Glimpse + (MathF.Max(0, Vector2.Distance(at, glimpse) - 4) * 1.4f));
        return MathF.Max(unknown, outside);
    }

    /// <summary>0 in the open, 1 deep in the mist.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public float Thickness(float x, float y)
    {
        var outside = Outside(new Vector2(x, y));
        if (outside < 0)
            return 0;
        var haze = Haze * MathF.Min(1, outside / HazeEdge);
        outside += (Noise.Layers(x * 0.22f, y * 0.22f, 2, 31) - 0.5f) * 4;
        var t = Math.Clamp((outside - ClearEdge) / Depth, 0, 1);
        return MathF.Max(haze, t * t * (3 - (2 * t)));
    }

    /// <summary>Whether something in the mist would hide a landmark that is to be seen there.</summary>
    /// <param name="size">Half of its width.</param>
    public bool IsInSight(Vector2 at, float size) =>
        Array.Exists(_glimpses, glimpse => MathF.Abs(glimpse.X - at.X) < size + 1 && glimpse.Y - at.Y > -size - Foot && glimpse.Y - at.Y < Tall + (size / 2));

    /// <summary>Whether nothing of a page can be seen.</summary>
    public bool Hides(LandPage page) => page.Spots.All(at => Outside(at) > ClearEdge + Depth + LandPage.SpotGap);

    /// <summary>Whether a page looks the same in both.</summary>
    public bool IsLike(Fog other, LandPage page) => page.Spots.All(at => MathF.Abs(Thickness(at.X, at.Y) - other.Thickness(at.X, at.Y)) < Visible);

    /// <summary>Things in the unknown fade with the ground on which they stand, and tall ones rise a little out of the mist. Before it ends, all are lost in it.</summary>
    public LitVertex Veil(LitVertex vertex)
    {
        var (x, height, y) = (vertex.Position.X, vertex.Position.Y, -vertex.Position.Z);
        var mist = Thickness(x, y);
        if (mist <= 0)
            return vertex;
        var share = mist * (1 - (Math.Clamp(height * 0.09f, 0, 0.35f) * Math.Clamp((0.95f - mist) / 0.15f, 0, 1)));
        var shade = Vector3.Lerp(new Vector3(vertex.Shade.R, vertex.Shade.G, vertex.Shade.B) / 255, Palette.Mist, share);
        var sun = new Vector3(vertex.Sun.R, vertex.Sun.G, vertex.Sun.B) / 255 * (1 - share);
        return new LitVertex(vertex.Position, Light.Pack(shade, vertex.Shade.A / 255f), Light.Pack(sun, vertex.Sun.A / 255f));
    }

    /// <summary>From each cell to the nearest open one, in two sweeps; negative steps inside the open land.</summary>
    private static float[] Distances(Color[] mask, int width, int height)
    {
        var outside = Sweep(i => IsOpen(mask[i]), width, height);
        var inside = Sweep(i => !IsOpen(mask[i]), width, height);
        for (var i = 0; i < outside.Length; i++)
            outside[i] = outside[i] > 0 ? outside[i] - 0.5f : 0.5f - MathF.Min(inside[i], 40);
        return outside;
    }

    private static bool IsOpen(Color point) => point is { R: < 128, A: > 0 };

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static float[] Sweep(Func<int, bool> isGoal, int width, int height)
    {
        const float straight = 1, aslant = 1.4142f;
        var steps = new float[width * height];
        for (var i = 0; i < steps.Length; i++)
            steps[i] = isGoal(i) ? 0 : 1e6f;
        void Reach(int i, int x, int y, float step)
        {
            if (x >= 0 && x < width && y >= 0 && y < height)
                steps[i] = MathF.Min(steps[i], steps[(y * width) + x] + step);
        }
        for (var y = 0; y < height; y++)
        {
            for (var x = 0; x < width; x++)
            {
                var i = (y * width) + x;
                Reach(i, x - 1, y, straight);
                Reach(i, x, y - 1, straight);
                Reach(i, x - 1, y - 1, aslant);
                Reach(i, x + 1, y - 1, aslant);
            }
        }
        for (var y = height - 1; y >= 0; y--)
        {
            for (var x = width - 1; x >= 0; x--)
            {
                var i = (y * width) + x;
                Reach(i, x + 1, y, straight);
                Reach(i, x, y + 1, straight);
                Reach(i, x + 1, y + 1, aslant);
                Reach(i, x - 1, y + 1, aslant);
            }
        }
        return steps;
    }
}
