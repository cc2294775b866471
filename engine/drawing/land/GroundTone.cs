using System.Numerics;

namespace Engine;

/// <summary>A kind of ground: its grass in three lights, what shows where many feet go, and the colours of its cliffs and waters.</summary>
/// <param name="Worn">How much of it is bare by itself, 0 to 1.</param>
public readonly record struct GroundTone(Vector3 Main, Vector3 Sunny, Vector3 Deep, Vector3 Bare, Vector3 Rock, Vector3 Shore, Vector3 Water, float Worn)
{
    /// <summary>Wherever no file says otherwise.</summary>
    public static readonly GroundTone Meadow = new(Palette.Grass, Palette.GrassSun, Palette.GrassDeep, Palette.Earth, Palette.Stone, Palette.Sand, Palette.Water, 0);

    /// <summary>This one with so much of another added; a share below zero takes it out.</summary>
    public GroundTone Plus(in GroundTone other, float share) => new(
        Main + (other.Main * share), Sunny + (other.Sunny * share), Deep + (other.Deep * share), Bare + (other.Bare * share),
        Rock + (other.Rock * share), Shore + (other.Shore * share), Water + (other.Water * share), Worn + (other.Worn * share));

    public GroundTone Times(float share) => default(GroundTone).Plus(this, share);
}
