using System.Numerics;

namespace Engine;

/// <param name="Soft">How wide the passage into the next tone is.</param>
public sealed record GroundPatch(string Tone, LandShape Shape, float Soft);

/// <summary>A hill of one or more terraces, each lying further in than the one below.</summary>
/// <param name="On">How many terraces of other hills lie below it.</param>
/// <param name="Rough">How far its cliffs stray from the line, in units.</param>
public sealed record Hill(Ribbon Line, int On, int Steps, float Rough);

/// <summary>The kind of place that a growth keeps to.</summary>
public enum Habitat
{
    Anywhere,

    /// <summary>Not on hills.</summary>
    Low,

    /// <summary>On hills.</summary>
    Top,

    /// <summary>At the foot of cliffs.</summary>
    Foot,

    /// <summary>At the edge of water, and with its feet in it.</summary>
    Shore,

    Water,

    /// <summary>Beside paths.</summary>
    Wayside,
}

/// <summary>Things of one sort strewn over a piece of land.</summary>
/// <param name="Models">Paths; one that stands there twice is twice as frequent.</param>
/// <param name="Gap">The usual distance between two of them.</param>
/// <param name="Chance">How many of the places are taken, 0 to 1.</param>
/// <param name="Clumps">How much they keep together, 0 to 1.</param>
/// <param name="IsWood">Trees that darken the ground below them; others are undergrowth, which gives way to whatever is built.</param>
public sealed record Growth(string[] Models, LandShape Shape, float Gap, float Chance, float Clumps, Vector2 Size, bool IsWood, Habitat Where, int Seed);

/// <param name="Turn">Degrees, clockwise seen from above.</param>
/// <param name="IsLandmark">The mist is thin around it, so that it is seen from the lands before its own.</param>
public sealed record LandThing(string Model, Vector2 At, float Turn, float Size, float Lift, bool IsLandmark);

/// <summary>
/// A part of the land described in a file, in cells of the map: x to the right, y towards the viewer. Several files
/// together make the land. See <see cref="LandFileReader"/> for the words.
/// </summary>
public sealed class LandFile : Asset
{
    /// <summary>Kinds of ground that it defines, for all files.</summary>
    public Dictionary<string, GroundTone> Tones { get; } = [];

    public List<GroundPatch> Grounds { get; } = [];

    public List<Ribbon> Rivers { get; } = [];

    public List<Ribbon> Paths { get; } = [];

    public List<Hill> Hills { get; } = [];

    /// <summary>Places where water and steep ground can be crossed.</summary>
    public List<LandShape> Fords { get; } = [];

    /// <summary>Places that something large takes up: nothing grows there, and nobody walks or builds.</summary>
    public List<LandShape> Taken { get; } = [];

    public List<Growth> Growths { get; } = [];

    public List<LandThing> Things { get; } = [];

    /// <summary>Pictures of the clouds that stand along the border of the unknown.</summary>
    public List<string> Clouds { get; } = [];

    /// <summary>The known land; beyond it lies mist for ever.</summary>
    public List<LandShape> Known { get; } = [];
}
