using System.IO;
using System.IO.Compression;
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Threading;

namespace Engine;

/// <summary>
/// What the painter of the ground has to know, on a coarse grid: distances to paths, water and fields, and the colours
/// of the place. The GPU adds the fine grain.
/// </summary>
internal sealed class GroundControls(PageSource source, LandPage page)
{
    /// <summary>Points for each unit, and units beyond each edge.</summary>
    public const int Fine = 4;
    public const int Margin = 2;

    /// <summary>Points along one side, and the number of pictures that stand above each other.</summary>
    public const int Side = (LandPage.Size + (2 * Margin)) * Fine;
    public const int Layers = 7;

    /// <summary>Numbers in all.</summary>
    public const int Length = Side * Side * Layers * 4;

    // Too large to be swept soon, so it is used again and again.
    private static Half[]? _spare;

    /// <summary>They are kept packed: many pages need them again, but seldom, and they take a tenth of the room then.</summary>
    public byte[] FindPacked()
    {
        var controls = Interlocked.Exchange(ref _spare, null) ?? new Half[Length];
        Find(controls);
        var packed = new MemoryStream();
        using (var packing = new DeflateStream(packed, CompressionLevel.Fastest))
            packing.Write(MemoryMarshal.AsBytes<Half>(controls));
        _spare = controls;
        return packed.ToArray();
    }

    public static void Unpack(byte[] packed, Half[] controls)
    {
        using var packing = new DeflateStream(new MemoryStream(packed), CompressionMode.Decompress);
        packing.ReadExactly(MemoryMarshal.AsBytes(controls.AsSpan()));
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private void Find(Half[] controls)
    {
        for (var row = 0; row < Side; row++)
        {
            for (var column = 0; column < Side; column++)
            {
                var at = page.Low + new Vector2((column + 0.5f) / Fine, (row + 0.5f) / Fine) - new Vector2(Margin);
                var tone = source.Plan.Tone(at);
                void Write(int layer, Vector3 three, float fourth)
                {
                    var i = ((((layer * Side) + row) * Side) + column) * 4;
                    controls[i] = (Half)three.X;
                    controls[i + 1] = (Half)three.Y;
                    controls[i + 2] = (Half)three.Z;
                    controls[i + 3] = (Half)fourth;
                }
                var dry = Math.Clamp(source.Plan.Dry(at.X, at.Y), -8, 8);
                Write(0, new Vector3(Bare(at, tone.Worn), dry, source.Plan.Wooded(at)), Nearest(at, GroundSpotKind.Field));
                Write(1, tone.Main, source.Fog.Thickness(at.X, at.Y));
                Write(2, tone.Sunny, Glow(at));
                Write(3, tone.Deep, 0);
                Write(4, tone.Bare, 0);
                Write(5, tone.Shore, 0);
                Write(6, tone.Water, 0);
            }
        }
    }

    private float Bare(Vector2 at, float worn)
    {
        var bare = source.Plan.Path(at);
        // Bent, or the patches would be as square as the grid of the noise.
        var bent = worn > 0 ? at + (LandPlan.Stray(at) * 0.45f) : at;
        if (worn > 0)
            bare = MathF.Min(bare, ((Noise.Layers(bent.X * 0.21f, bent.Y * 0.27f, 2, 41) - 0.2f - (worn * 0.6f)) * 6) + (MathF.Max(0, 0.08f - worn) * 40));
        foreach (var spot in source.Spots)
        {
            if (spot.Kind == GroundSpotKind.Worn)
                bare = Blend(bare, spot.Distance(at), 0.8f);
        }
        return Math.Clamp(bare, -4, 4);
    }

    private float Nearest(Vector2 at, GroundSpotKind kind)
    {
        var nearest = 4f;
        foreach (var spot in source.Spots)
        {
            if (spot.Kind == kind)
                nearest = MathF.Min(nearest, spot.Distance(at));
        }
        return nearest;
    }

    private float Glow(Vector2 at)
    {
        var glow = 0f;
        foreach (var spot in source.Spots)
        {
            if (spot.Kind != GroundSpotKind.Fire)
                continue;
            var t = Math.Clamp((spot.Radius - Vector2.Distance(at, spot.Middle)) / MathF.Max(0.5f, spot.Radius), 0, 1);
            glow = MathF.Max(glow, t * t * (3 - (2 * t)));
        }
        return glow;
    }

    /// <summary>The smaller of two distances, rounded where they meet.</summary>
    private static float Blend(float a, float b, float soft)
    {
        var h = Math.Clamp(0.5f + (0.5f * (b - a) / soft), 0, 1);
        return b + ((a - b) * h) - (soft * h * (1 - h));
    }
}
