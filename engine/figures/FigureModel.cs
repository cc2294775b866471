using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A vertex of a skinned mesh: 24 bytes.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 1)]
internal struct FigureVertex
{
    public Vector3 Position;
    public byte Red;
    public byte Green;
    public byte Blue;
    public byte Channel;
    public sbyte NormalX;
    public sbyte NormalY;
    public sbyte NormalZ;
    public byte Unused;
    public byte FirstBone;
    public byte SecondBone;
    public byte SecondShare;
    public byte Unused2;
}

internal readonly record struct FigureSurface(FigureVertex[] Vertices, ushort[] Indices);

/// <summary>One of the shapes that a slot of a figure can take.</summary>
public sealed class FigurePart
{
    internal FigurePart(string group, string slot, string name, FigureSurface[] levels)
    {
        Group = group;
        Slot = slot;
        Name = name;
        Levels = levels;
        Bounds = Bounds.Of(levels[^1].Vertices.Select(vertex => vertex.Position));
    }

    /// <summary>Slots come in groups, whose names end with "_geometry".</summary>
    public string Group { get; }

    public string Slot { get; }

    public string Name { get; }

    /// <summary>In the resting pose.</summary>
    public Bounds Bounds { get; }

    /// <summary>The finest one first.</summary>
    internal FigureSurface[] Levels { get; }
}

/// <summary>A place on a bone where things can be held.</summary>
public readonly record struct FigureAnchor(string Name, int Bone, Matrix4x4 Local);

/// <summary>One model file of a figure: its skeleton, its exchangeable parts and its clips.</summary>
public sealed class FigureModel : Asset
{
    public const int MostBones = 32;

    /// <summary>Material names of model files. Figures give all but the first a colour of their own.</summary>
    public static readonly IReadOnlyList<string> Channels = ["fixed", "hair", "skin", "cloth", "shoe", "accessory"];

    /// <summary>The names of the channels' colours in a material.</summary>
    public static readonly IReadOnlyList<string> ColourNames = ["Color", "ColorA", "ColorB", "ColorC", "ColorD", "ColorE"];

    private readonly ConditionalWeakTable<BoneFrames, int[]> _maps = [];

    internal FigureModel()
    {
    }

    /// <summary>Parents come before their children; the first bone carries the figure.</summary>
    public required string[] Bones { get; init; }

    public required int[] Parents { get; init; }

    public required Joint[] Rest { get; init; }

    /// <summary>From the place of a vertex in the resting figure to its place seen from the bone.</summary>
    public required Matrix4x4[] Unbind { get; init; }

    public required IReadOnlyList<FigurePart> Parts { get; init; }

    public required IReadOnlyList<FigureAnchor> Anchors { get; init; }

    public required IReadOnlyDictionary<string, Clip> Clips { get; init; }

    /// <summary>The colours of the file.</summary>
    public required Material Material { get; init; }

    public FigurePart? Part(string name) => Parts.FirstOrDefault(part => part.Name == name);

    /// <summary>The named parts, and the first one of each slot for which none is named.</summary>
    public IEnumerable<FigurePart> Choose(IReadOnlyCollection<string> names) => Parts.GroupBy(part => (part.Group, part.Slot))
        .SelectMany(slot => slot.Where(part => names.Contains(part.Name)) is var named && named.Any() ? named : slot.Take(1));

    /// <summary>Where the bones of a clip are in this model; the first ones always go together.</summary>
    internal int[] MapOf(BoneFrames frames) => _maps.TryGetValue(frames, out var map) ? map
        : _maps.GetValue(frames, made => [.. made.Bones.Select((bone, i) => i == 0 ? 0 : Array.IndexOf(Bones, bone))]);
}
