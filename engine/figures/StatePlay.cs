using System.Numerics;

namespace Engine;

/// <summary>A state while it plays or fades away.</summary>
internal sealed class StatePlay
{
    private const float LongestSilence = 1;

    private bool _isFresh = true;

    public StatePlay(AnimatorState state, Clip? clip, float time, float turn)
    {
        State = state;
        Clip = clip;
        Time = time;
        Turn = turn;
        var speed = state.Speed > 0 ? state.Speed : 1;
        if (state.Travel > 0 && clip?.Bones is { } bones && (bones.End.Place - bones.Start.Place).Length() / clip.Length is > 0.01f and var pace)
            speed = MathF.Max(speed, state.Travel / pace);
        Length = (clip?.Length ?? LongestSilence) / speed;
    }

    public AnimatorState State { get; }

    public Clip? Clip { get; }

    /// <summary>Seconds of one round at the animator's speed 1.</summary>
    public float Length { get; }

    /// <summary>Rounds played; grows beyond 1.</summary>
    public double Time { get; private set; }

    /// <summary>Degrees to be turned until the end.</summary>
    public float Turn { get; }

    public float FadeSeconds { get; init; }

    /// <summary>How much of what lies below is covered.</summary>
    public float Weight { get; set; } = 1;

    public bool HasEnded { get; set; }

    public float SmoothWeight => Weight * Weight * (3 - (2 * Weight));

    /// <summary>How much of the clip has passed in this round.</summary>
    public float Share => Clip is { Loops: true } ? (float)(Time - Math.Floor(Time)) : (float)Math.Min(Time, 1);

    /// <summary>Plays on and tells how far the figure moved (seen from itself) and turned, in radians. The turn that was ordered counts in full while the state fades in.</summary>
    public (Vector3 Step, float Turn, float OrderedTurn) Advance(float seconds, float steering)
    {
        var before = Share;
        var rounds = Math.Floor(Time);
        Time += seconds / Length;
        var turn = steering * seconds * Angles.ToRadians;
        var ordered = Turn * (Share - before) * Angles.ToRadians;
        if (Clip?.Bones is not { } bones)
            return (Vector3.UnitZ * (State.Travel * seconds), turn, ordered);
        var (from, to) = (bones.RootAt(before), bones.RootAt(Share));
        var step = to.Place - from.Place;
        if (Clip.Loops && Math.Floor(Time) - rounds is > 0 and var more)
        {
            step += (bones.End.Place - bones.Start.Place) * (float)more;
            to.Turn += (bones.End.Turn - bones.Start.Turn) * (float)more;
        }
        if (State.Steer is null && State.Turn is null)
            turn = to.Turn - from.Turn;
        step = Vector3.Transform(step, Quaternion.CreateFromAxisAngle(Vector3.UnitY, -from.Turn));
        return (State.Travel > 0 && bones.End.Place == bones.Start.Place ? Vector3.UnitZ * (State.Travel * seconds) : step, turn, ordered);
    }

    /// <summary>The clip's events since the given time.</summary>
    public void Collect(double since, List<ClipEvent> events)
    {
        var includesStart = _isFresh && since == 0;
        _isFresh = false;
        if (Clip is null)
            return;
        foreach (var moment in Clip.Events)
        {
            var at = (double)Math.Clamp(moment.Time / Clip.Length, 0, 1);
            // In a long frame a looping clip may pass it several times; once is enough.
            if (Clip.Loops && at + Math.Floor(Time - at) is var last && last > at)
                at = last;
            if (at <= Time && (at > since || (includesStart && at == 0)))
                events.Add(moment);
        }
    }
}
