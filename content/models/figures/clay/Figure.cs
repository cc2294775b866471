using System.Numerics;

namespace Tuppets.Content.Figures;

/// <summary>One exchangeable part, such as a hair style. Lumps nearby darken it where they come close.</summary>
public sealed record Part(string Group, string Slot, string Name, Clay[] Lumps, Clay[] Near);

/// <summary>Everything that goes into one model file.</summary>
public sealed class Figure(string name, Rig rig)
{
    public const int Levels = 4;

    public string Name { get; } = name;
    public Rig Rig { get; } = rig;
    public float Scale { get; init; } = 1;

    /// <summary>How far the surface may be off at each level of detail.</summary>
    public float[] Errors { get; init; } = [0.004f, 0.011f, 0.034f, 0.070f];

    public List<Part> Parts { get; } = [];
    public List<(string Name, string Bone, Vector3 Place, Quaternion Turn)> Anchors { get; } = [];
    public Dictionary<Channel, Vector3> Colours { get; } = [];

    /// <summary>Adds a part; without lumps it is one that shows nothing.</summary>
    public void Add(string group, string slot, string name, Clay[] lumps, params Clay[] near) => Parts.Add(new(group, slot, name, lumps, near));

    public PartMesh[] Build(Part part)
    {
        if (part.Lumps.Length == 0)
            return [PartMesh.Nothing(Rig)];
        var levels = Enumerable.Range(0, Levels).Select(_ => new PartMesh()).ToArray();
        var surroundings = part.Lumps.Concat(part.Near).Distinct().ToList();
        for (var i = 0; i < part.Lumps.Length; i++)
        {
            var lump = part.Lumps[i];
            var pieces = Reduce(lump);
            for (var level = 0; level <= Math.Min(lump.LastLevel, Levels - 1); level++)
                Finisher.Finish(pieces[level].Clay, pieces[level].Surface, Rig, surroundings, levels[level], level < 2 ? 0.70f : 0.35f);
        }
        return levels;
    }

    /// <summary>Each level goes on from the one before, unless a plainer lump or plainer paint takes over.</summary>
    private (Clay Clay, Surface Surface)[] Reduce(Clay lump)
    {
        var results = new (Clay, Surface)[Levels];
        var clay = lump;
        var surface = Surface.Of(clay);
        var simplifier = new Simplifier(clay, surface.Painted(clay, 0));
        for (var level = 0; level < Levels; level++)
        {
            var isPlain = lump.Plain != null && level == lump.PlainFrom;
            if (isPlain)
                surface = Surface.Of(clay = lump.Plain!);
            if (isPlain || clay.IsPlainer(level))
                simplifier = new Simplifier(clay, surface.Painted(clay, level));
            results[level] = (clay, simplifier.Reduce(Errors[level] * Scale / clay.Detail / (level == 0 ? clay.NearDetail : 1)));
        }
        return results;
    }
}
