namespace Engine;

/// <summary>A marked moment of a clip: an operation by that name is called on the components of the animated object.</summary>
/// <param name="Time">Seconds from the beginning.</param>
public readonly record struct ClipEvent(float Time, string Text, string Operation = ClipEvent.UsualOperation)
{
    public const string UsualOperation = "SetAnimationEvent";
}

/// <summary>A piece of movement: of a figure's bones, or of values of scene objects.</summary>
public sealed class Clip : Asset
{
    private Clip? _once;

    public Clip(string name, float length, bool loops = false, IReadOnlyList<ClipEvent>? events = null, BoneFrames? bones = null, IReadOnlyList<ClipTrack>? tracks = null)
    {
        Name = name;
        Length = MathF.Max(length, 0.001f);
        Loops = loops;
        Events = events ?? [];
        Bones = bones;
        Tracks = tracks ?? [];
    }

    /// <summary>Seconds.</summary>
    public float Length { get; }

    public bool Loops { get; }

    public IReadOnlyList<ClipEvent> Events { get; }

    public BoneFrames? Bones { get; }

    public IReadOnlyList<ClipTrack> Tracks { get; }

    /// <summary>The same movement that stops at its end.</summary>
    public Clip Once() => !Loops ? this : _once ??= new Clip(Name, Length, false, Events, Bones, Tracks) { Path = Path };
}
