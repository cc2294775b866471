using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>Chance that is the same for the same numbers, so that the land and its models never change by themselves.</summary>
public static class Noise
{
    /// <summary>0 to 1.</summary>
    public static float Value(int x, int y, int z = 0, int seed = 0) => (Hash(x, y, z, seed) & 0xFFFFFF) / 16777216f;

    /// <summary>Each part from -1 to 1, the same for points closer than a thousandth.</summary>
    public static Vector3 Jitter(Vector3 p, int seed)
    {
        int x = (int)MathF.Round(p.X * 500), y = (int)MathF.Round(p.Y * 500), z = (int)MathF.Round(p.Z * 500);
        return (new Vector3(Value(x, y, z, seed), Value(x, y, z, seed + 71), Value(x, y, z, seed + 137)) * 2) - Vector3.One;
    }

    /// <summary>Soft noise over the ground, 0 to 1, with one bump per unit.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static float Soft(float x, float y, int seed = 0)
    {
        int ix = (int)MathF.Floor(x), iy = (int)MathF.Floor(y);
        float fx = x - ix, fy = y - iy;
        fx = fx * fx * fx * ((fx * ((fx * 6) - 15)) + 10);
        fy = fy * fy * fy * ((fy * ((fy * 6) - 15)) + 10);
        float a = Value(ix, iy, 0, seed), b = Value(ix + 1, iy, 0, seed), c = Value(ix, iy + 1, 0, seed), d = Value(ix + 1, iy + 1, 0, seed);
        return ((a + ((b - a) * fx)) * (1 - fy)) + ((c + ((d - c) * fx)) * fy);
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static float Layers(float x, float y, int layers, int seed = 0)
    {
        float sum = 0, weight = 1, total = 0;
        for (var i = 0; i < layers; i++, weight *= 0.5f)
        {
            sum += Soft(x, y, seed + (i * 17)) * weight;
            total += weight;
            (x, y) = ((x * 1.93f) + 5.3f, (y * 1.93f) + 1.7f);
        }
        return sum / total;
    }

    private static uint Hash(int x, int y, int z, int seed)
    {
        unchecked
        {
            var h = (uint)((x * 374761393) + (y * 668265263) + (z * 1274126177) + (seed * 974634277));
            h = (h ^ (h >> 13)) * 1274126177;
            h = (h ^ (h >> 16)) * 2246822519;
            return h ^ (h >> 15);
        }
    }
}
