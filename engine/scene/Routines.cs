/*
 * Starts routines and steps those whose wait is over. Start runs the first slice at once; later
 * slices come from the pass that matches the wait. A stopped routine is only marked as done and
 * leaves the list when a pass ends.
 */
using System.Collections;

namespace Engine;

/// <summary>All running routines of a world, in the order in which they were started.</summary>
internal sealed class Routines(World world)
{
    private readonly List<Routine> _running = [];

    public Routine Start(Component owner, IEnumerator steps)
    {
        var routine = new Routine(owner, steps);
        if (owner.IsDestroyed || !owner.Object.ActiveInHierarchy)
        {
            world.Log.Warn($"A routine can't start on {owner.Name}: it is not active.");
            // The caller gets a finished routine rather than null, so another routine that yields
            // it goes straight on.
            routine.Stop();
            return routine;
        }
        owner.HasRoutines = true;
        // Listed before its first step, so that a StopAll during that step finds it.
        _running.Add(routine);
        routine.Step();
        return routine;
    }

    public void StopAll(Component owner)
    {
        for (var i = _running.Count - 1; i >= 0 && i < _running.Count; i--)
        {
            if (_running[i].Owner == owner)
                _running[i].Stop();
        }
    }

    public void RunDue() => Run(static routine => routine.IsDue());

    public void RunFixedStep() => Run(static routine => routine.AwaitsFixedStep);

    public void RunEndOfFrame() => Run(static routine => routine.AwaitsEndOfFrame);

    private void Run(Func<Routine, bool> isDue)
    {
        // Routines started during the pass have had their first slice in Start and wait for a
        // later pass.
        var count = _running.Count;
        for (var i = 0; i < count; i++)
        {
            var routine = _running[i];
            if (!routine.IsDone && isDue(routine))
                routine.Step();
        }
        _running.RemoveAll(static routine => routine.IsDone);
    }
}
