/*
 * Calls Advance on the registered components that are active, then TellEvents in a second pass; a
 * frame without elapsed time does neither, so untold events wait.
 */
namespace Engine;

/// <summary>Moves all animators on, once a frame. First everybody takes the new pose, then the marked moments are told.</summary>
public sealed class Animators : WorldSystem
{
    private readonly List<Animated> _all = [];

    public override void Animate()
    {
        _all.RemoveAll(static animator => animator.IsDestroyed);
        var seconds = World.Time.Delta;
        if (seconds <= 0)
            return;
        // The count is fixed because a call may add animators, which then wait for the next frame.
        // Nothing is removed during the passes, so the indices stay valid.
        var count = _all.Count;
        for (var i = 0; i < count; i++)
        {
            if (_all[i].IsActiveAndEnabled)
                Guarded(_all[i], animator => animator.Advance(seconds));
        }
        for (var i = 0; i < count; i++)
            Guarded(_all[i], static animator => animator.TellEvents());
    }

    internal void Add(Animated animator) => _all.Add(animator);

    /// <summary>
    /// A failing animator is logged and the others still get their turn.
    /// </summary>
    private void Guarded(Animated animator, Action<Animated> call)
    {
        try
        {
            call(animator);
        }
        catch (Exception fault)
        {
            World.Log.Exception(fault);
        }
    }
}
