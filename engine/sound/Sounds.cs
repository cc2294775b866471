using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>Everything that is heard. Without a window or a sound card it is quiet, and sounds last as long as they would.</summary>
public sealed class Sounds : WorldSystem
{
    // That of one source quite near is 1.
    private const float NoiseOfFew = 0.4f;

    private readonly List<SoundStream> _streams = [];
    private readonly List<SoundSource> _sources = [];
    private SoundCard? _card;

    /// <summary>Of all sounds together, from 0 to 1.</summary>
    public float Volume { get; set; } = 1;

    public bool IsOn
    {
        get => Volume > 0;
        set => Volume = value ? 1 : 0;
    }

    /// <summary>Opened with the first sound after the window. Asking for it costs time and complaints of the system where there is none, so tests never do.</summary>
    internal SoundCard? Card
    {
        get
        {
            if (_card is null && Raylib.IsWindowReady())
                _card = new SoundCard();
            return _card is { IsReady: true } ? _card : null;
        }
    }

    /// <summary>Plays a sound once, by its path.</summary>
    /// <param name="path">Path of the sound.</param>
    /// <param name="volume">From 0 to 1.</param>
    /// <param name="side">-1 is left, 1 is right.</param>
    public void Play(string path, float volume = 1, float side = 0)
    {
        if (World.Assets.Load<Sound>(path) is { } sound)
            Start(sound, volume, 1, side);
    }

    /// <summary>Plays the parts one after the other without a gap. The last one repeats until the stream is stopped, unless it is not to loop.</summary>
    public SoundStream Start(IEnumerable<Sound> parts, bool loops = true)
    {
        var stream = new SoundStream(this, [.. parts.Select(part => part.Next(World.Random))], loops);
        _streams.Add(stream);
        return stream;
    }

    public override void Finish()
    {
        if (_card is { IsReady: true })
            SoundCard.SetVolume(World.IsPaused ? 0 : Volume);
        foreach (var stream in _streams)
            stream.Update(World.Time.RealDelta);
        _streams.RemoveAll(static stream => stream.IsFinished);
        _sources.RemoveAll(static source => source.IsDestroyed);
        foreach (var source in _sources)
            source.Follow();
    }

    public override void Dispose()
    {
        foreach (var stream in _streams)
            stream.Unload();
        _card?.Dispose();
        base.Dispose();
    }

    internal (Voice? Voice, float Seconds) Start(Sound sound, float volume, float pitch, float side)
    {
        var recording = sound.Next(World.Random);
        pitch *= MathF.Pow(2, sound.Vary * ((World.Random.NextSingle() * 2) - 1) / 12);
        var voice = Card?.Play(recording, volume * sound.Volume, pitch, side);
        return (voice, recording.Seconds / pitch);
    }

    /// <summary>The more is heard in the world at once, the softer each sound is: a crowd is never much louder than a few.</summary>
    internal float ShareInCrowd()
    {
        var now = World.Time.RealNow;
        return 1 / MathF.Sqrt(1 + (_sources.Sum(source => source.NoiseAt(now)) / NoiseOfFew));
    }

    internal void Add(SoundSource source) => _sources.Add(source);

    /// <summary>How loud and from which side something at that place is heard by who looks through the park's camera; behind a cover, not at all.</summary>
    internal (float Volume, float Side) Hear(Vector3 place, float reach)
    {
        if (reach > 0 && World.System<Screen>().IsCovered)
            return (0, 0);
        if (reach <= 0 || World.System<Cameras>().Main is not { } camera)
            return (1, 0);
        var sight = camera.ViewportPointToRay(new Vector2(0.5f));
        var way = place - sight.At(sight.DistanceToLevel() ?? camera.Near);
        return (Math.Clamp(1 - (way.Length() / reach), 0, 1), Math.Clamp(Vector3.Dot(way, camera.Object.Right) / reach, -1, 1));
    }
}
