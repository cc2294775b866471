namespace Engine;

/// <summary>One running engine. Everything in it happens on one thread, frame by frame.</summary>
public sealed class World : IDisposable
{
    private const int MostFixedSteps = 1200;

    [ThreadStatic]
    private static World? _current;

    private readonly List<WorldSystem> _systems = [];
    private readonly List<(Thing Thing, double Due)> _toDestroy = [];
    private WorldSystem[] _inOrder = [];
    private double _fixedRest;
    private int _lastId;

    public World(WorldSettings? settings = null)
    {
        Settings = settings ?? new WorldSettings();
        _current = this;
        Time = new Clock(Settings.DeviceTime);
#pragma warning disable RS0030 // This is the shared generator.
        Random = Settings.Seed is { } seed ? new Random(seed) : new Random();
#pragma warning restore RS0030
        Routines = new Routines(this);
        Scenes = new Scenes(this);
        Assets = new Assets(this);
    }

    /// <summary>The world of this thread.</summary>
    public static World Current => _current ?? throw new InvalidOperationException("No world runs on this thread.");

    public WorldSettings Settings { get; }

    public Clock Time { get; }

    public Log Log { get; } = new();

    public Random Random { get; }

    public Scenes Scenes { get; }

    public Assets Assets { get; }

    public bool IsPaused { get; private set; }

    public bool HasFocus { get; private set; }

    /// <summary>Grows whenever an object or component comes, goes or changes its place in the tree.</summary>
    public int TreeVersion { get; internal set; }

    /// <summary>Grows whenever any object may have moved.</summary>
    internal int PlaceVersion { get; set; }

    internal Routines Routines { get; }

    internal Frame Frame { get; } = new();

    /// <summary>Makes this the world of the calling thread.</summary>
    public void Enter() => _current = this;

    /// <summary>The area of the engine of that class, made on first use.</summary>
    public T System<T>()
        where T : WorldSystem, new()
    {
        foreach (var system in _inOrder)
        {
            if (system is T found)
                return found;
        }
        var made = new T { World = this };
        _systems.Add(made);
        _inOrder = [.. _systems.OrderBy(system => system.Order)];
        made.Begin();
        return made;
    }

    /// <summary>One frame of so many real seconds.</summary>
    public void Step(float seconds)
    {
        _current = this;
        Time.Advance(seconds);
        Each(static system => system.ReadInput());
        Frame.RunStarts();
        RunFixedSteps();
        Frame.RunUpdates();
        Routines.RunDue();
        Each(static system => system.Tween());
        Each(static system => system.Animate());
        Frame.RunStarts();
        Frame.RunLate();
        Each(static system => system.Arrange());
        Each(static system => system.Paint());
        Routines.RunEndOfFrame();
        Each(static system => system.Finish());
        DestroyPending();
        Scenes.Change();
    }

    /// <summary>Tells the components that the player has left the program or come back.</summary>
    public void SetPaused(bool paused)
    {
        if (IsPaused == paused)
            return;
        IsPaused = paused;
        Frame.Tell(component => component.TellPaused(paused));
    }

    /// <summary>Tells the components of the window's focus. One that was never had can't be lost.</summary>
    public void SetFocused(bool focused)
    {
        if (HasFocus == focused)
            return;
        HasFocus = focused;
        Frame.Tell(component => component.TellFocused(focused));
    }

    public void Dispose()
    {
        _current = this;
        Scenes.End();
        foreach (var system in _inOrder)
            system.Dispose();
        _current = null;
    }

    internal int NextId() => ++_lastId;

    internal void Destroy(Thing thing, float after)
    {
        if (thing.IsDestroyed)
            return;
        if (after <= 0)
            thing.IsBeingDestroyed = true;
        _toDestroy.Add((thing, after <= 0 ? 0 : Time.Now + after));
    }

    private void Each(Action<WorldSystem> call)
    {
        foreach (var system in _inOrder)
        {
            try
            {
                call(system);
            }
            catch (Exception fault)
            {
                Log.Exception(fault);
            }
        }
    }

    private void RunFixedSteps()
    {
        _fixedRest += Time.Delta;
        // Half a hundredth of a step forgives what adding up floats loses.
        var steps = Math.Min((int)((_fixedRest / Clock.FixedDelta) + 0.005), MostFixedSteps);
        _fixedRest = Math.Max(0, _fixedRest - (steps * (double)Clock.FixedDelta));
        if (steps == MostFixedSteps)
            _fixedRest = 0;
        for (var i = 0; i < steps; i++)
        {
            Frame.RunFixed();
            Routines.RunFixedStep();
        }
    }

    private void DestroyPending()
    {
        for (var i = 0; i < _toDestroy.Count; i++)
        {
            var (thing, due) = _toDestroy[i];
            if (due > Time.Now)
                continue;
            _toDestroy.RemoveAt(i--);
            if (thing is SceneObject sceneObject)
            {
                sceneObject.End();
            }
            else if (thing is Component component)
            {
                component.End();
                component.Object.Forget(component);
                TreeVersion++;
            }
            Frame.NoteDestroyed();
        }
        Frame.Tidy();
    }
}
