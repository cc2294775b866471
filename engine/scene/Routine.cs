/*
 * Runs an iterator in slices: Step advances it until it yields something to wait for, Await notes
 * that, and IsDue says when the next Step may come. Iterators that yield others lie on a stack
 * with the innermost on top. Waits for the end of the frame or a fixed step are never due through
 * IsDue; the scheduler asks for them separately. A step or condition that throws is logged and
 * ends the routine.
 */
using System.Collections;

namespace Engine;

/// <summary>Something a routine can wait for, like a request.</summary>
public interface IWaitable
{
    bool IsDone { get; }
}

/// <summary>What a routine may yield, besides null (the next frame), another routine or its steps, and an <see cref="IWaitable"/>.</summary>
public static class Wait
{
    /// <summary>
    /// Recognised by identity alone, so only these two instances have the meaning.
    /// </summary>
    public static readonly object EndOfFrame = new Moment();
    public static readonly object FixedStep = new Moment();

    public static object Seconds(float seconds) => new Pause(seconds, false);

    /// <summary>Seconds that go on while the game is paused.</summary>
    public static object RealSeconds(float seconds) => new Pause(seconds, true);

    public static object Until(Func<bool> condition) => new Condition(condition);

    internal sealed record Pause(float Length, bool IsReal);

    internal sealed record Condition(Func<bool> Holds);

    private sealed class Moment;
}

/// <summary>Work that spreads over frames. It ends with its object: deactivated or destroyed.</summary>
public sealed class Routine : IWaitable
{
    private readonly Stack<IEnumerator> _steps = new();
    private readonly World _world;
    private object? _awaited;
    private long _saidAt;
    /// <summary>
    /// Holds a moment only while a Pause is awaited, in real or scaled time as that Pause says.
    /// </summary>
    private double _due;

    internal Routine(Component owner, IEnumerator steps)
    {
        Owner = owner;
        _world = owner.World;
        _steps.Push(steps);
    }

    public bool IsDone { get; private set; }

    internal Component Owner { get; }

    public void Stop()
    {
        if (IsDone)
            return;
        // Set before the disposal, so that a finally block calling Stop again returns at once. The
        // innermost steps are disposed first.
        IsDone = true;
        while (_steps.TryPop(out var steps))
            (steps as IDisposable)?.Dispose();
    }

    internal bool AwaitsEndOfFrame => ReferenceEquals(_awaited, Wait.EndOfFrame);

    internal bool AwaitsFixedStep => ReferenceEquals(_awaited, Wait.FixedStep);

    internal bool IsDue()
    {
        // A wait lasts at least until the next frame: said in frame 10, it can be due from frame
        // 11, even for Seconds(0).
        if (_world.Time.FrameCount <= _saidAt || AwaitsEndOfFrame || AwaitsFixedStep)
            return false;
        // Null and values of no known kind simply mean the next frame.
        return _awaited switch
        {
            Wait.Pause pause => (pause.IsReal ? _world.Time.RealNow : _world.Time.Now) >= _due,
            Wait.Condition condition => Holds(condition),
            IWaitable waitable => waitable.IsDone,
            _ => true,
        };
    }

    internal void Step()
    {
        while (!IsDone && _steps.TryPeek(out var steps))
        {
            try
            {
                if (!steps.MoveNext())
                {
                    // The steps may have stopped their own routine, which emptied the stack; Pop
                    // would then throw.
                    if (IsDone)
                        return;
                    _steps.Pop();
                    (steps as IDisposable)?.Dispose();
                    // The outer steps go on in the same frame. Entering inner steps or meeting a
                    // finished waitable costs no frame either.
                    continue;
                }
            }
            catch (Exception fault)
            {
                _world.Log.Exception(fault);
                Stop();
                return;
            }
            if (IsDone)
                return;
            switch (steps.Current)
            {
                case IEnumerator inner:
                    _steps.Push(inner);
                    continue;
                case IWaitable { IsDone: true }:
                    continue;
            }
            Await(steps.Current);
            return;
        }
        IsDone = true;
    }

    private void Await(object? awaited)
    {
        _awaited = awaited;
        _saidAt = _world.Time.FrameCount;
        // At 12.0 scaled seconds, Seconds(0.5) is due at 12.5, so it resumes in the first frame
        // checked at or after that.
        if (awaited is Wait.Pause pause)
            _due = (pause.IsReal ? _world.Time.RealNow : _world.Time.Now) + pause.Length;
    }

    private bool Holds(Wait.Condition condition)
    {
        try
        {
            return condition.Holds();
        }
        catch (Exception fault)
        {
            _world.Log.Exception(fault);
            Stop();
            return false;
        }
    }
}
