/*
 * Sorts components into one list per kind of call, so that a pass visits only those that take
 * part. New ones wait in a queue until RunStarts, and the update passes skip whatever isn't
 * running and started. The pass lists shrink only in Tidy, once NoteDestroyed has been called, so
 * a component destroyed during a pass doesn't shift the others.
 */
namespace Engine;

/// <summary>Everybody who wants a call each frame, in order of creation.</summary>
internal sealed class Frame
{
    private readonly List<Component> _updated = [];
    private readonly List<Component> _fixed = [];
    private readonly List<Component> _told = [];
    /// <summary>
    /// Indexed by the number of the round, First being 0 and Panels 5, so the enum's values must
    /// run from 0 without gaps.
    /// </summary>
    private readonly List<Component>[] _late = [.. Enum.GetValues<LateRound>().Select(_ => new List<Component>())];
    private List<Component> _new = [];
    private List<Component> _starting = [];
    private bool _hasDestroyed;

    public void Add(Component component)
    {
        var kind = component.Kind;
        if (kind.HasUpdate)
            _updated.Add(component);
        if (kind.HasFixedUpdate)
            _fixed.Add(component);
        if (kind.HasLateUpdate)
            _late[(int)kind.LateRound].Add(component);
        if (kind.HasOnPaused || kind.HasOnFocused)
            _told.Add(component);
    }

    public void AwaitStart(Component component) => _new.Add(component);

    public void RunStarts()
    {
        // A start may queue further components. The swap sends them to the other list, and the
        // loop starts them within the same call.
        while (_new.Count > 0)
        {
            (_new, _starting) = (_starting, _new);
            foreach (var component in _starting)
            {
                // One that isn't running now drops out of the queue and needs another AwaitStart.
                if (component is { IsRunning: true, IsStarted: false })
                    component.RunStart();
            }
            _starting.Clear();
        }
    }

    public void RunFixed() => Run(_fixed, static component => component.RunFixedUpdate());

    public void RunUpdates() => Run(_updated, static component => component.RunUpdate());

    public void RunLate()
    {
        foreach (var round in _late)
            Run(round, static component => component.RunLateUpdate());
    }

    public void Tell(Action<Component> call) => Run(_told, call, false);

    public void NoteDestroyed() => _hasDestroyed = true;

    public void Tidy()
    {
        if (!_hasDestroyed)
            return;
        _hasDestroyed = false;
        _updated.RemoveAll(static component => component.IsDestroyed);
        _fixed.RemoveAll(static component => component.IsDestroyed);
        _told.RemoveAll(static component => component.IsDestroyed);
        foreach (var round in _late)
            round.RemoveAll(static component => component.IsDestroyed);
    }

    private static void Run(List<Component> components, Action<Component> call, bool onlyRunning = true)
    {
        // Fixed beforehand: components added during the pass have their first turn in the next
        // one.
        var count = components.Count;
        for (var i = 0; i < count; i++)
        {
            var component = components[i];
            if (!onlyRunning || component is { IsRunning: true, IsStarted: true })
                call(component);
        }
    }
}
