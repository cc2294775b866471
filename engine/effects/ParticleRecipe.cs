using System.Numerics;

namespace Engine;

/// <summary>How a particle turns to whoever looks at it.</summary>
public enum ParticleStand
{
    /// <summary>Always towards the camera.</summary>
    Facing,

    /// <summary>Upright, with its foot at its place.</summary>
    Standing,

    /// <summary>Flat on the ground.</summary>
    Lying,

    /// <summary>Drawn out along its way.</summary>
    Flying,
}

public enum EmitterShape
{
    Point,

    /// <summary>Anywhere in a ball, away from its middle.</summary>
    Ball,

    /// <summary>On a flat ring, outwards.</summary>
    Ring,

    /// <summary>On a flat disc, upwards.</summary>
    Disc,

    /// <summary>On a flat disc, upwards and outwards.</summary>
    Fountain,
}

public readonly record struct ParticleBurst(float At, int Count);

/// <summary>How an emitter makes particles and what becomes of them. Lengths are units of the world, angles degrees, times seconds.</summary>
public sealed class ParticleRecipe : Asset
{
    /// <summary>Seconds for which it gives particles, or of one round.</summary>
    public float Duration { get; init; } = 1;

    public bool Loops { get; init; }

    /// <summary>Particles a second.</summary>
    public float Rate { get; init; }

    public IReadOnlyList<ParticleBurst> Bursts { get; init; } = [];

    /// <summary>More than that never live at once.</summary>
    public int Most { get; init; } = 200;

    /// <summary>Particles move along with their object, even after they have left it.</summary>
    public bool Follows { get; init; }

    public EmitterShape Shape { get; init; }

    public float Radius { get; init; }

    /// <summary>Where they come from, seen from the object.</summary>
    public Vector3 Offset { get; init; }

    public Spread Life { get; init; } = new(1, 1);

    public Spread Speed { get; init; }

    /// <summary>An equal push for all.</summary>
    public Vector3 Push { get; init; }

    /// <summary>How fast they gain speed downwards; below 0 they rise.</summary>
    public float Gravity { get; init; }

    /// <summary>Share of the speed that the air takes in a second.</summary>
    public float Drag { get; init; }

    /// <summary>How far they sway to the sides.</summary>
    public float Sway { get; init; }

    public Spread Size { get; init; } = new(0.2f, 0.2f);

    /// <summary>Height of a particle as a multiple of its width.</summary>
    public float Tallness { get; init; } = 1;

    /// <summary>Factor for the size over the life, from 0 to 1.</summary>
    public Curve Growth { get; init; } = new((0, 1));

    /// <summary>Colours of which each particle has one.</summary>
    public IReadOnlyList<Color> Colours { get; init; } = [Color.White];

    /// <summary>Multiplies the colour over the life, from 0 to 1.</summary>
    public Gradient Fade { get; init; } = new((0, Color.White));

    /// <summary>Degrees at the start.</summary>
    public Spread Turn { get; init; }

    /// <summary>Degrees a second.</summary>
    public Spread Spin { get; init; }

    /// <summary>Turns a second about its own height, as coins and leaves do.</summary>
    public Spread Tumble { get; init; }

    public ParticleStand Stand { get; init; }

    /// <summary>From 0, covering what lies behind, to 1, adding its light to it.</summary>
    public float Shine { get; init; }

    /// <summary>One of the shapes that the engine draws by itself.</summary>
    public ParticleForm Form { get; init; } = ParticleForm.Soft;

    /// <summary>A picture of its own in place of a form.</summary>
    public Texture? Picture { get; init; }

    /// <summary>How far from the object its particles get at most, roughly.</summary>
    internal float Reach => Radius + Offset.Length() + (Life.To * (Speed.To + Push.Length())) + (MathF.Abs(Gravity) * Life.To * Life.To / 2) + (Size.To * Tallness * 2);
}
