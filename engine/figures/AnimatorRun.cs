/*
 * Keeps the parameter values and a stack of playing states, the last of which is the current one.
 * Advance moves the layers, blends their motion, drops the covered ones, reports an ended state
 * and then follows one change at most. Enter does the switching for Reset, for changes and for
 * callers. Lookups of parameters in conditions and turns rely on the machine having checked the
 * names when it was built.
 */
using System.Numerics;

namespace Engine;

/// <summary>A machine at work: its parameters, the state it is in and those that fade away below it. Knows nothing of scenes.</summary>
internal sealed class AnimatorRun
{
    private const int MostLayers = 6;

    private readonly Func<AnimatorState, string, Clip?> _findClip;
    /// <summary>
    /// Runs parallel to Machine.Parameters: the same index belongs to the same parameter.
    /// </summary>
    private readonly float[] _values;
    private readonly List<StatePlay> _layers = [];

    public AnimatorRun(AnimatorMachine machine, Func<AnimatorState, string, Clip?> findClip)
    {
        Machine = machine;
        _findClip = findClip;
        _values = new float[machine.Parameters.Count];
        Reset();
    }

    public AnimatorMachine Machine { get; }

    /// <summary>The oldest one first; each covers those before it by its weight.</summary>
    public IReadOnlyList<StatePlay> Layers => _layers;

    public StatePlay Current => _layers[^1];

    public void Reset()
    {
        // Values go first, because entering the start state already reads them to choose its clip
        // and turn.
        for (var i = 0; i < _values.Length; i++)
            _values[i] = Machine.Parameters[i].Initial;
        Enter(Machine.Start, 0, 0);
    }

    public bool TryGet(string name, out float value)
    {
        var i = IndexOf(name);
        value = i < 0 ? 0 : _values[i];
        return i >= 0;
    }

    public bool TrySet(string name, float value)
    {
        var i = IndexOf(name);
        if (i >= 0)
            _values[i] = value;
        return i >= 0;
    }

    /// <summary>Begins a state after that share of it, fading over so many seconds.</summary>
    public void Enter(AnimatorState state, float fade, float time)
    {
        // Without a fade the stack is emptied, so the new layer begins at weight 1. A layer that
        // still gains weight therefore has FadeSeconds above 0, which Advance divides by.
        if (fade <= 0)
            _layers.Clear();
        else if (_layers.Count == MostLayers)
            _layers.RemoveAt(0);
        var clip = state.Clips.FirstOrDefault(choice => Holds(choice.When)).Clip;
        _layers.Add(new StatePlay(state, clip is null ? null : _findClip(state, clip), time, ValueOf(state.Turn))
        {
            FadeSeconds = fade,
            Weight = _layers.Count == 0 ? 1 : 0,
        });
    }

    /// <summary>Plays on and tells how far the figure moved, seen from itself, and turned (radians). Events are only looked for when asked.</summary>
    public (Vector3 Step, float Turn) Advance(float seconds, List<ClipEvent>? events)
    {
        var step = Vector3.Zero;
        var (turn, ordered) = (0f, 0f);
        foreach (var layer in _layers)
        {
            var since = layer.Time;
            var moved = layer.Advance(seconds, ValueOf(layer.State.Steer));
            // With a fade of 0.5 seconds, a step of 0.1 adds 0.2.
            if (layer.Weight < 1)
                layer.Weight = MathF.Min(1, layer.Weight + (seconds / layer.FadeSeconds));
            step = Vector3.Lerp(step, moved.Step, layer.Weight);
            // The same blend as for the step: 0.2 covered by 0.6 at weight 0.25 gives 0.3. Ordered
            // turns are added in full instead, whatever the weight.
            turn += (moved.Turn - turn) * layer.Weight;
            ordered += moved.OrderedTurn;
            if (events != null)
                layer.Collect(since, events);
        }
        // Layers below the topmost full one no longer count. That one stays, so the list doesn't
        // run empty and Current remains valid.
        var covering = _layers.FindLastIndex(layer => layer.Weight >= 1);
        if (covering > 0)
            _layers.RemoveRange(0, covering);
        // Comes before Change, which may replace Current and with it the state whose end is due.
        if (events != null)
            CallEnd(events);
        Change();
        return (step, turn + ordered);
    }

    private void CallEnd(List<ClipEvent> events)
    {
        var current = Current;
        // Time counts rounds, so 1 is the first end, for a looping clip too; HasEnded keeps later
        // rounds silent.
        if (current.HasEnded || current.Time < 1 || current.State.End.Length == 0)
            return;
        current.HasEnded = true;
        foreach (var operation in current.State.End.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            events.Add(new ClipEvent(current.Length, "", operation));
    }

    private void Change()
    {
        var current = Current;
        foreach (var change in current.State.Changes)
        {
            if (current.Time < change.Earliest || !Holds(change.When))
                continue;
            // Only triggers named by the change that is taken are cleared, and before Enter, so
            // the new state's clip conditions already see 0.
            foreach (var condition in change.When)
            {
                var i = IndexOf(condition.Parameter);
                if (Machine.Parameters[i].Kind == ParameterKind.Trigger)
                    _values[i] = 0;
            }
            Enter(Machine.Find(change.Target)!, change.Fade, 0);
            return;
        }
    }

    private bool Holds(AnimatorCondition[] conditions)
    {
        foreach (var condition in conditions)
        {
            if (!condition.Holds(_values[IndexOf(condition.Parameter)]))
                return false;
        }
        return true;
    }

    /// <summary>
    /// The value scales the degrees: 0.5 with "Direction 180" gives 90. An empty parameter name
    /// means fixed degrees.
    /// </summary>
    private float ValueOf((string Parameter, float Degrees)? turn) =>
        turn is not { } asked ? 0 : asked.Parameter.Length == 0 ? asked.Degrees : _values[IndexOf(asked.Parameter)] * asked.Degrees;

    private int IndexOf(string name)
    {
        for (var i = 0; i < Machine.Parameters.Count; i++)
        {
            if (Machine.Parameters[i].Name == name)
                return i;
        }
        return -1;
    }
}
