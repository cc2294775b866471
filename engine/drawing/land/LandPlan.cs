using System.Numerics;

namespace Engine;

/// <summary>What somebody has done to the ground: worn it bare, dug a field, lit a fire.</summary>
internal readonly record struct GroundSpot(GroundSpotKind Kind, Vector2 Middle, Vector2 Half, float Radius)
{
    /// <summary>Negative inside, positive outside.</summary>
    public float Distance(Vector2 at)
    {
        var away = Vector2.Abs(at - Middle) - Half;
        var outside = away is { X: > 0, Y: > 0 } ? away.Length() : MathF.Max(away.X, away.Y);
        return outside - Radius;
    }
}

/// <summary>
/// The lie of the land: where water, cliffs, paths and woods are. Places are those of the map, x to the right and y
/// towards the viewer; one unit is one cell. It never changes once made, so that several threads can read it.
/// </summary>
internal sealed class LandPlan
{
    public const float WaterLevel = -0.42f;

    private const float TerraceDepth = 3.4f;

    private static readonly GroundTone Meadow = new("meadow", Palette.Grass, Palette.GrassSun, Palette.GrassDeep, Palette.Earth);

    private readonly List<(GroundTone Tone, LandShape Shape, float Soft)> _grounds = [];
    private readonly Ribbon[] _rivers;
    private readonly Ribbon[] _paths;
    private readonly Ribbon[] _hills;
    private readonly LandShape[] _known;

    public LandPlan(IReadOnlyCollection<LandFile> files)
    {
        var tones = files.SelectMany(file => file.Tones).Prepend(Meadow).GroupBy(tone => tone.Name).ToDictionary(group => group.Key, group => group.Last());
        foreach (var patch in files.SelectMany(file => file.Grounds))
            _grounds.Add((tones.GetValueOrDefault(patch.Tone) ?? throw new FormatException($"No land file defines the ground \"{patch.Tone}\"."), patch.Shape, patch.Soft));
        _rivers = [.. files.SelectMany(file => file.Rivers)];
        _paths = [.. files.SelectMany(file => file.Paths)];
        _hills = [.. files.SelectMany(file => file.Hills)];
        _known = [.. files.SelectMany(file => file.Known)];
        Growths = [.. files.SelectMany(file => file.Growths)];
        Things = [.. files.SelectMany(file => file.Things)];
        Clouds = [.. files.SelectMany(file => file.Clouds)];
    }

    public static IReadOnlyList<float> Terraces { get; } = [2.7f, 5.3f, 8.2f];

    public IReadOnlyList<Growth> Growths { get; }

    public IReadOnlyList<LandThing> Things { get; }

    public IReadOnlyList<string> Clouds { get; }

    public bool HasWater => _rivers.Length > 0;

    public bool HasHills => _hills.Length > 0;

    /// <summary>Above zero on dry land, below zero in water; in units from the shore.</summary>
    public float Dry(float x, float y)
    {
        var best = 100f;
        foreach (var river in _rivers)
            best = MathF.Min(best, river.Distance(new Vector2(x, y)));
        return best > 6 ? best : best + ((Noise.Layers(x * 0.45f, y * 0.45f, 2, 5) - 0.5f) * 0.9f);
    }

    /// <summary>Above zero where a terrace lies, below zero beside it.</summary>
    public float Cliff(int terrace, float x, float y)
    {
        var best = 100f;
        foreach (var hill in _hills)
            best = MathF.Min(best, hill.Distance(new Vector2(x, y), 12));
        return best > 9 ? -best : -best - (terrace * TerraceDepth) + ((Noise.Layers((x * 0.16f) + (terrace * 9), y * 0.16f, 2, 11) - 0.5f) * 5);
    }

    public float Height(float x, float y)
    {
        if (HasHills)
        {
            for (var i = Terraces.Count - 1; i >= 0; i--)
            {
                if (Cliff(i, x, y) > 0)
                    return Terraces[i];
            }
        }
        return HasWater && Dry(x, y) < 0 ? WaterLevel : 0;
    }

    /// <summary>Units from the nearest path, negative on it.</summary>
    public float Path(Vector2 at)
    {
        var best = 10f;
        foreach (var path in _paths)
            best = MathF.Min(best, path.Distance(at, 4));
        return best;
    }

    /// <summary>How far inside a wood a place lies, 0 to 1.</summary>
    public float Wooded(Vector2 at)
    {
        var most = 0f;
        foreach (var growth in Growths)
        {
            if (growth.IsWood)
                most = MathF.Max(most, Math.Clamp((0.9f - growth.Shape.Distance(at, 3)) / 2, 0, 1) * growth.Chance);
        }
        return most;
    }

    /// <summary>The colours of the ground, mixed where kinds meet.</summary>
    public GroundTone Tone(Vector2 at)
    {
        var (main, sunny, deep, bare) = (Meadow.Main, Meadow.Sunny, Meadow.Deep, Meadow.Bare);
        // Areas are drawn with a ruler, the land isn't.
        var bent = at + (new Vector2(Noise.Layers(at.X * 0.13f, at.Y * 0.13f, 3, 77), Noise.Layers(at.X * 0.13f, at.Y * 0.13f, 3, 78)) - new Vector2(0.5f)) * 13;
        foreach (var (tone, shape, soft) in _grounds)
        {
            var share = Math.Clamp(0.5f - (shape.Distance(bent, soft + 2) / soft), 0, 1);
            share = share * share * (3 - (2 * share));
            if (share <= 0)
                continue;
            main = Vector3.Lerp(main, tone.Main, share);
            sunny = Vector3.Lerp(sunny, tone.Sunny, share);
            deep = Vector3.Lerp(deep, tone.Deep, share);
            bare = Vector3.Lerp(bare, tone.Bare, share);
        }
        return new GroundTone("", main, sunny, deep, bare);
    }

    /// <summary>Units outside the known land; negative in it.</summary>
    public float Unknown(Vector2 at)
    {
        if (_known.Length == 0)
            return -100;
        var best = float.MaxValue;
        foreach (var shape in _known)
            best = MathF.Min(best, shape.Distance(at, 30));
        return best;
    }
}
