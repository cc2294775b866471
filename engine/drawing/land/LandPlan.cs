using System.Numerics;
using System.Runtime.CompilerServices;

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
    public const float WaterLevel = -0.3f;

    private const float TerraceDepth = 3.4f;
    private const float NarrowestLedge = 1.3f;

    // Nobody asks for distances beyond this.
    private const float Far = 9;

    // The softer an edge, the further it strays. What follows a line lies around something, and stays with it.
    private const float AreaStray = 3.6f;
    private const float LineStray = 1.5f;
    private const float UsualSoft = 4;
    private const float Passage = 0.6f;

    // Paths, shores and rocks run on from land to land, and change with them over a longer way.
    private const float LongPassage = 3;

    // Open water has nothing that hides a border.
    private const float WaterPassage = 6;

    private readonly List<(GroundTone Tone, LandShape Shape, float Soft)> _grounds = [];
    private readonly Ribbon[] _rivers;
    private readonly Ribbon[] _paths;
    private readonly Hill[] _hills;
    private readonly LandShape[] _known;
    private readonly LandShape[] _taken;
    private readonly LandShape[] _fords;
    private readonly Growth[] _woods;

    public LandPlan(IReadOnlyCollection<LandFile> files)
    {
        var tones = new Dictionary<string, GroundTone> { ["meadow"] = GroundTone.Meadow };
        foreach (var (name, tone) in files.SelectMany(file => file.Tones))
            tones[name] = tone;
        foreach (var patch in files.SelectMany(file => file.Grounds))
            _grounds.Add((tones.TryGetValue(patch.Tone, out var tone) ? tone : throw new FormatException($"No land file defines the ground \"{patch.Tone}\"."), patch.Shape, patch.Soft));
        _rivers = [.. files.SelectMany(file => file.Rivers)];
        _paths = [.. files.SelectMany(file => file.Paths)];
        _hills = [.. files.SelectMany(file => file.Hills)];
        _known = [.. files.SelectMany(file => file.Known)];
        _taken = [.. files.SelectMany(file => file.Taken)];
        _fords = [.. files.SelectMany(file => file.Fords)];
        Growths = [.. files.SelectMany(file => file.Growths)];
        _woods = [.. Growths.Where(growth => growth.IsWood)];
        Things = [.. files.SelectMany(file => file.Things)];
        Clouds = [.. files.SelectMany(file => file.Clouds)];
    }

    public static IReadOnlyList<float> Terraces { get; } = [2.7f, 5.3f, 8.2f];

    public IReadOnlyList<Growth> Growths { get; }

    public IReadOnlyList<LandThing> Things { get; }

    public IReadOnlyList<string> Clouds { get; }

    /// <summary>Above zero on dry land, below zero in water; in units from the shore.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public float Dry(float x, float y)
    {
        var best = Far;
        foreach (var river in _rivers)
            best = MathF.Min(best, river.Distance(new Vector2(x, y), Far));
        return best >= Far ? best : best + ((Noise.Layers(x * 0.45f, y * 0.45f, 2, 5) - 0.5f) * 0.9f);
    }

    /// <summary>Above zero where a terrace lies, below zero beside it.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public float Cliff(int terrace, float x, float y)
    {
        var best = -Far;
        foreach (var hill in _hills)
        {
            if (terrace < hill.On || terrace >= hill.On + hill.Steps || hill.Line.Distance(new Vector2(x, y), Far) is not (< Far and var outside))
                continue;
            var stray = (Noise.Layers((x * 0.16f) + (terrace * 9), y * 0.16f, 2, 11) - 0.5f) * 2 * hill.Rough;
            best = MathF.Max(best, stray - outside - ((terrace - hill.On) * TerraceDepth));
        }
        if (best <= -Far)
            return best;
        // Buttresses and nooks.
        best += (Noise.Soft(x * 0.62f, y * 0.62f, 13 + terrace) - 0.5f) * 0.9f;
        return terrace == 0 ? best : MathF.Min(best, Cliff(terrace - 1, x, y) - NarrowestLedge);
    }

    public float Height(float x, float y)
    {
        for (var i = Terraces.Count - 1; i >= 0; i--)
        {
            if (Cliff(i, x, y) > 0)
                return Terraces[i];
        }
        return Dry(x, y) < 0 ? WaterLevel : 0;
    }

    /// <summary>Units from the nearest path, negative on it.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public float Path(Vector2 at)
    {
        var best = 10f;
        foreach (var path in _paths)
            best = MathF.Min(best, path.Distance(at, 4));
        return best;
    }

    /// <summary>Whether something large stands there.</summary>
    public bool IsTaken(Vector2 at) => Array.Exists(_taken, shape => shape.Distance(at) < 0);

    /// <summary>Whether the way over water or between cliffs leads there, or within so many units.</summary>
    public bool IsFord(Vector2 at, float room = 0) => Array.Exists(_fords, shape => shape.Distance(at) < room);

    /// <summary>How far inside a wood a place lies, 0 to 1.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public float Wooded(Vector2 at)
    {
        var most = 0f;
        foreach (var wood in _woods)
        {
            var share = Math.Clamp((1.4f - wood.Shape.Distance(at, 3)) / 2.4f, 0, 1) * wood.Chance;
            if (share > most && (wood.Where != Habitat.Top || Cliff(0, at.X, at.Y) > -1))
                most = share;
        }
        return most;
    }

    /// <summary>Areas are drawn with a ruler, the land isn't: how far its edges wander off around a place, for a usual ground.</summary>
    public static Vector2 Stray(Vector2 at) => Drift(at) * UsualSoft * AreaStray;

    /// <summary>The colours of the ground, mixed where kinds meet.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public GroundTone Tone(Vector2 at)
    {
        TonePile grass = new(), rest = new(), water = new();
        var drift = Drift(at);
        foreach (var (tone, shape, soft) in _grounds)
        {
            var longPassage = shape.IsArea ? LongPassage : Passage;
            var outside = shape.Distance(at + (drift * soft * (shape.IsArea ? AreaStray : LineStray)), soft * longPassage);
            var (offshore, waterPassage) = shape.IsArea ? (shape.Distance(at), WaterPassage) : (outside, Passage);
            water.Lay(tone, offshore / (soft * waterPassage));
            if (outside >= soft * longPassage / 2)
                continue;
            grass.Lay(tone, outside / (soft * Passage));
            rest.Lay(tone, outside / (soft * longPassage));
        }
        var far = rest.Mix;
        return grass.Mix with { Bare = far.Bare, Rock = far.Rock, Shore = far.Shore, Water = water.Mix.Water };
    }

    /// <summary>Units outside the known land; negative in it.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public float Unknown(Vector2 at)
    {
        if (_known.Length == 0)
            return -100;
        var best = float.MaxValue;
        foreach (var shape in _known)
            best = MathF.Min(best, shape.Distance(at, 30));
        return best;
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static Vector2 Drift(Vector2 at)
    {
        // Wide bays, and a fringe of tongues. Turned, or the borders would follow the grid of the noise.
        var turned = new Vector2((at.X * 0.8f) + (at.Y * 0.6f), (at.Y * 0.8f) - (at.X * 0.6f)) * 0.085f;
        var bays = (new Vector2(Noise.Layers(turned.X, turned.Y, 3, 77), Noise.Layers(turned.X, turned.Y, 3, 78)) - new Vector2(0.5f)) * 1.5f;
        var fringe = new Vector2(Noise.Layers(at.X * 0.5f, at.Y * 0.5f, 2, 79), Noise.Layers(at.X * 0.5f, at.Y * 0.5f, 2, 80)) - new Vector2(0.5f);
        return bays + (fringe * 0.22f);
    }
}
