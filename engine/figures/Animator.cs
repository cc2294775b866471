using System.Numerics;

namespace Engine;

/// <summary>What an animator is doing.</summary>
/// <param name="Length">Seconds of one round at speed 1.</param>
/// <param name="Time">Rounds played: 0.5 is the middle, 2.5 the middle of the third one; also a clip that stays at its end counts on.</param>
public readonly record struct StateInfo(string Name, string FullName, int Id, float Length, float Time, bool Loops)
{
    public bool Is(string name) => Name == name || FullName == name;
}

/// <summary>Runs a machine of states on its object: a figure's bones, a panel that opens and closes. While its object is inactive it answers as if nothing were set.</summary>
public sealed class Animator : Animated
{
    private readonly HashSet<string> _complaints = [];
    private AnimatorMachine? _machine;
    private AnimatorRun? _run;
    private TrackPlayer? _tracks;
    private Figure? _figure;

    public AnimatorMachine? Machine
    {
        get => _machine;
        set
        {
            _machine = value;
            _run = null;
        }
    }

    public float Speed { get; set; } = 1;

    /// <summary>Steps and turns of the clips carry the object along.</summary>
    public bool MovesObject { get; set; } = true;

    /// <summary>Folder of clips that are looked for by name when neither the machine nor the model has them, like "Animations/male".</summary>
    public string ClipFolder { get; set; } = "";

    /// <summary>Clips put into slots of this animator alone.</summary>
    public ClipSlots Clips { get; } = new();

    public IReadOnlyList<AnimatorParameter> Parameters => _machine?.Parameters ?? [];

    /// <summary>The state it is in: from the moment in which the way to it begins.</summary>
    public StateInfo Current => Run is { } run ? Describe(run.Current) : default;

    /// <summary>The state to which it fades at the moment; its name is empty when it doesn't.</summary>
    public StateInfo Next => Run is { Layers.Count: > 1 } run ? Describe(run.Current) : new StateInfo("", "", 0, 0, 0, false);

    private AnimatorRun? Run
    {
        get
        {
            if (_machine is null || IsDestroyed)
                return null;
            return _run ??= new AnimatorRun(_machine, FindClip);
        }
    }

    public bool GetBool(string name) => Get(name) != 0;

    public void SetBool(string name, bool value) => Set(name, value ? 1 : 0);

    public void SetFloat(string name, float value) => Set(name, value);

    public void SetTrigger(string name) => Set(name, 1);

    /// <summary>Jumps to a state, by short or full name, after that share of it.</summary>
    public void Play(string state, float time = 0) => Enter(_machine?.Find(state), state, 0, time);

    public void Play(int state, float time = 0) => Enter(_machine?.Find(state), state.ToString(), 0, time);

    /// <summary>Fades to a state. The duration is a share of the state that plays now, the time a share of the new one.</summary>
    public void Fade(string state, float duration, float time = 0) => Enter(_machine?.Find(state), state, duration, time);

    public void Fade(int state, float duration, float time = 0) => Enter(_machine?.Find(state), state.ToString(), duration, time);

    /// <summary>Takes what was set into account at once, in zero time and without events.</summary>
    public void Evaluate()
    {
        if (Run is not { } run || !IsActiveAndEnabled)
            return;
        run.Advance(0, null);
        Pose(run);
    }

    /// <summary>Looks for the parts below the object anew, after they have changed.</summary>
    public void Rebind()
    {
        _tracks = null;
        _figure = null;
    }

    internal override void Advance(float seconds)
    {
        if (Run is not { } run)
            return;
        var (step, turn) = run.Advance(seconds * MathF.Max(0, Speed), Events);
        if (MovesObject)
        {
            if (step != Vector3.Zero)
                Object.LocalPosition += Vector3.Transform(step * Object.LocalScale, Object.LocalRotation);
            if (turn != 0)
                Object.LocalRotation = Quaternion.Normalize(Object.LocalRotation * Quaternion.CreateFromAxisAngle(Vector3.UnitY, turn));
        }
        Pose(run);
    }

    protected override void OnEnable()
    {
        if (Run is { } run)
            Pose(run);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        if (!Object.ActiveInHierarchy && _machine?.KeepsState != true)
            _run?.Reset();
    }

    private static StateInfo Describe(StatePlay play) =>
        new(play.State.Name, play.State.FullName, play.State.Id, play.Length, (float)play.Time, play.Clip?.Loops ?? false);

    private void Pose(AnimatorRun run)
    {
        (_figure ??= Get<Figure>())?.Pose(run.Layers);
        (_tracks ??= new TrackPlayer(Object, Complain)).Pose(run.Layers);
    }

    private void Enter(AnimatorState? state, string name, float duration, float time)
    {
        if (Run is not { } run || !Object.ActiveInHierarchy)
            return;
        if (state is null)
            Complain($"{Object.Name} has no state {name}.");
        else
            run.Enter(state, duration * run.Current.Length, time);
    }

    private float Get(string name)
    {
        if (Run is not { } run || !Object.ActiveInHierarchy)
            return 0;
        if (!run.TryGet(name, out var value))
            Complain($"{Object.Name} has no animation parameter {name}.");
        return value;
    }

    private void Set(string name, float value)
    {
        if (Run is { } run && Object.ActiveInHierarchy && !run.TrySet(name, value))
            Complain($"{Object.Name} has no animation parameter {name}.");
    }

    private Clip? FindClip(AnimatorState state, string name)
    {
        var clip = Clips[name] ?? Get<Figure>()?.Model?.Clips.GetValueOrDefault(name) ?? _machine!.Clips.GetValueOrDefault(name)
            ?? (ClipFolder.Length > 0 ? World.Assets.TryLoad<Clip>($"{ClipFolder}/{name}") : null);
        if (clip is null && !state.IsSlot)
            Complain($"{Object.Name} has no clip {name} for its state {state.Name}.");
        return clip;
    }

    private void Complain(string text)
    {
        if (_complaints.Add(text))
            World.Log.Warn(text);
    }
}
