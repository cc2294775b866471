namespace Engine;

/// <summary>Plays one sound at a time, from its object, or lets them ring out together.</summary>
public sealed class SoundSource : Component
{
    /// <summary>From so many seconds on a sound is streamed, and can fade.</summary>
    internal const float LongSound = 10;

    private Voice? _voice;
    private SoundStream? _stream;
    private double _end;
    private float _loudness;

    public Sound? Sound { get; set; }

    public bool Loops { get; set; }

    public bool PlaysAtStart { get; set; }

    /// <summary>A short sound is heard to its end, also when another one begins or the object goes before that.</summary>
    public bool RingsOut { get; set; }

    public float Volume { get; set; } = 1;

    public float Pitch { get; set; } = 1;

    /// <summary>Seconds in which a long sound fades when it is stopped.</summary>
    public float Ending { get; set; } = 0.1f;

    /// <summary>From how far away, in units of the world, it can be heard; 0: from everywhere alike.</summary>
    public float Reach { get; set; }

    /// <summary>Also true for as long as a sound would last where nothing can be heard.</summary>
    public bool IsPlaying => _stream is { IsFinished: false } || World.Time.RealNow < _end;

    /// <summary>Whether it is near enough to be heard.</summary>
    public bool IsInEarshot => Heard().Volume > 0;

    /// <summary>Begins its sound, or from now on another one; what it played before ends.</summary>
    public void Play(Sound? sound = null)
    {
        Sound = sound ?? Sound;
        LetGo();
        if (Sound is null || !IsActiveAndEnabled)
            return;
        if (Loops || Sound.Seconds >= LongSound)
        {
            StartStream(Sound);
            return;
        }
        var (volume, side) = Heard();
        var share = Reach > 0 ? World.System<Sounds>().ShareInCrowd() : 1;
        (_voice, var seconds) = World.System<Sounds>().Start(Sound, volume * share, Pitch, side);
        (_loudness, _end) = (volume, World.Time.RealNow + seconds);
    }

    public void Stop()
    {
        _voice?.Stop();
        _stream?.Stop(Ending);
        (_voice, _stream, _end) = (null, null, 0);
    }

    /// <summary>What it adds to the noise of the world while its short sound lasts.</summary>
    internal float NoiseAt(double now) => Reach > 0 && now < _end ? _loudness * _loudness : 0;

    internal void Follow()
    {
        if (_stream is { IsFinished: false })
            _stream.Fade(Heard().Volume, 0.2f);
    }

    protected override void Awake() => World.System<Sounds>().Add(this);

    protected override void OnEnable()
    {
        if (PlaysAtStart)
            Play();
    }

    protected override void OnDisable() => LetGo();

    private void LetGo()
    {
        if (RingsOut)
            _voice = null;
        Stop();
    }

    private void StartStream(Sound sound)
    {
        _stream = World.System<Sounds>().Start([sound], Loops);
        _stream.Fade(Heard().Volume, 0);
    }

    private (float Volume, float Side) Heard()
    {
        var (volume, side) = World.System<Sounds>().Hear(Object.Position, Reach);
        return (volume * Volume, side);
    }
}
