namespace Engine;

/// <summary>Plays single clips on its object: a bar that flashes, a slot that pops up.</summary>
public sealed class ClipPlayer : Animated
{
    private readonly List<StatePlay> _layers = [];
    private TrackPlayer? _tracks;

    /// <summary>The clips that can be asked for by name. The first one is the usual.</summary>
    public Clip[] Clips { get; set; } = [];

    public bool PlaysAtStart { get; set; }

    public float Speed { get; set; } = 1;

    public bool IsPlaying => _layers is [var play] && (play.Time < 1 || play.Clip!.Loops);

    /// <summary>Begins a clip at once; without a name the usual one.</summary>
    public void Play(string name = "")
    {
        if (Find(name) is { } clip)
            Begin(clip);
    }

    /// <summary>Ends it where it is.</summary>
    public void Stop()
    {
        _layers.Clear();
        Events.Clear();
    }

    internal override void Advance(float seconds)
    {
        if (!IsPlaying)
            return;
        var play = _layers[0];
        var since = play.Time;
        _ = play.Advance(seconds * Speed, 0);
        play.Collect(since, Events);
        Pose();
    }

    protected override void OnEnable()
    {
        if (PlaysAtStart)
            Play();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        Stop();
    }

    private void Begin(Clip clip)
    {
        _layers.Clear();
        _layers.Add(new StatePlay(new AnimatorState(clip.Name), clip, 0, 0));
        Pose();
    }

    private void Pose()
    {
        Get<Figure>()?.Pose(_layers);
        (_tracks ??= new TrackPlayer(Object, World.Log.Warn)).Pose(_layers);
    }

    private Clip? Find(string name)
    {
        var clip = name.Length == 0 ? Clips.FirstOrDefault() : Array.Find(Clips, clip => clip.Name == name);
        if (clip is null)
            World.Log.Warn($"{Object.Name} has no clip \"{name}\" to play.");
        return clip;
    }
}
