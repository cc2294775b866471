/*
 * Gives behaviours their life cycle on a scene object. Make constructs a component for its owner,
 * WakeUp runs Awake once, Settle calls OnEnable or OnDisable when the running state changes and
 * queues the start, and End closes with OnDisable and OnDestroyed. The hooks run through Guard,
 * which logs an exception instead of passing it on, so that a failing hook doesn't break its
 * caller's loop. Kind tells which hooks a class overrides, to spare calls to empty ones.
 */
using System.Collections;

namespace Engine;

/// <summary>A piece of behaviour on a scene object. Templates fill its public fields and properties.</summary>
public abstract class Component : Thing
{
    /// <summary>
    /// Hands the owner to the constructor, so subclasses need no parameter for it. One per thread,
    /// so components made on different threads can't get each other's owner.
    /// </summary>
    [ThreadStatic]
    private static SceneObject? _owner;

    private bool _enabled = true;

    protected Component()
        : base((_owner ?? throw new InvalidOperationException("Components are made by SceneObject.Add.")).World)
    {
        Object = _owner;
        Kind = ComponentKind.Of(GetType());
    }

    public SceneObject Object { get; }

    public override string Name
    {
        get => Object.Name;
        set => Object.Name = value;
    }

    public bool Enabled
    {
        get => _enabled;
        // A change takes effect at once through Settle. Before Awake, or on an inactive object,
        // the value is only stored, since Settle then finds nothing to switch.
        set
        {
            if (_enabled == value)
                return;
            _enabled = value;
            Settle();
        }
    }

    /// <summary>Enabled, and on an object that is active with all its parents.</summary>
    public bool IsActiveAndEnabled => _enabled && Object.ActiveInHierarchy && !IsDestroyed;

    internal ComponentKind Kind { get; }

    internal bool IsAwake { get; private set; }

    internal bool IsRunning { get; private set; }

    internal bool IsStarted { get; private set; }

    /// <summary>Whether it ever started one, so that switching large trees stays quick.</summary>
    internal bool HasRoutines { get; set; }

    public Routine StartRoutine(IEnumerator steps) => World.Routines.Start(this, steps);

    public void StopRoutine(Routine? routine) => routine?.Stop();

    public void StopRoutines() => World.Routines.StopAll(this);

    public T? Get<T>()
        where T : class => Object.Get<T>();

    public T? GetAbove<T>()
        where T : class => Object.GetAbove<T>();

    public T? GetBelow<T>(bool inactiveToo = false)
        where T : class => Object.GetBelow<T>(inactiveToo);

    /// <summary>Destroys this component alone; its object stays.</summary>
    public void Remove() => World.Destroy(this, 0);

    /// <summary>
    /// The type needs a public constructor without parameters.
    /// </summary>
    internal static Component Make(Type type, SceneObject owner)
    {
        // A constructor may add another component and so come back here. Restoring the former
        // owner, even after an exception, keeps the outer construction right.
        var before = _owner;
        _owner = owner;
        try
        {
            return (Component)Activator.CreateInstance(type)!;
        }
        finally
        {
            _owner = before;
        }
    }

    internal void WakeUp()
    {
        // On an inactive object nothing is marked, so a later call can still wake it.
        if (IsAwake || IsDestroyed || !Object.ActiveInHierarchy)
            return;
        // Set before the call, so Awake isn't run again if it leads back here or throws.
        IsAwake = true;
        if (Kind.HasAwake)
            Guard(Awake);
    }

    /// <summary>Brings the enabled state that the component has been told of in line with what holds now.</summary>
    internal void Settle()
    {
        var should = IsAwake && IsActiveAndEnabled;
        if (should == IsRunning)
            return;
        // Set before the hook runs: if OnEnable disables its own component, the nested Settle sees
        // it running and calls OnDisable.
        IsRunning = should;
        // Start isn't run here but left to the frame; once RunStart has marked the component,
        // enabling it again queues nothing.
        if (should && !IsStarted)
            World.Frame.AwaitStart(this);
        if (should ? Kind.HasOnEnable : Kind.HasOnDisable)
            Guard(should ? OnEnable : OnDisable);
    }

    internal void RunStart()
    {
        IsStarted = true;
        if (Kind.HasStart)
            Guard(Start);
    }

    /// <summary>
    /// The three update calls check neither Kind nor the running state; that is up to the caller.
    /// </summary>
    internal void RunUpdate() => Guard(Update);

    internal void RunFixedUpdate() => Guard(FixedUpdate);

    internal void RunLateUpdate() => Guard(LateUpdate);

    internal void TellPaused(bool paused)
    {
        // Being awake is enough, so disabled components hear of pauses and focus too, whereas
        // rectangle changes reach only running ones.
        if (Kind.HasOnPaused && IsAwake)
            Guard(OnPaused, paused);
    }

    internal void TellFocused(bool focused)
    {
        if (Kind.HasOnFocused && IsAwake)
            Guard(OnFocused, focused);
    }

    internal void TellRectChanged()
    {
        if (Kind.HasOnRectChanged && IsRunning)
            Guard(OnRectChanged);
    }

    /// <summary>
    /// Ends the component once; further calls do nothing. OnDisable comes while it doesn't count as
    /// destroyed yet, OnDestroyed after the flags are set. One that never woke gets neither.
    /// </summary>
    internal void End()
    {
        if (IsDestroyed)
            return;
        if (HasRoutines)
            World.Routines.StopAll(this);
        if (IsRunning)
        {
            IsRunning = false;
            if (Kind.HasOnDisable)
                Guard(OnDisable);
        }
        IsDestroyed = true;
        IsBeingDestroyed = true;
        if (IsAwake && Kind.HasOnDestroyed)
            Guard(OnDestroyed);
    }

    protected virtual void Awake()
    {
    }

    protected virtual void OnEnable()
    {
    }

    protected virtual void Start()
    {
    }

    protected virtual void FixedUpdate()
    {
    }

    protected virtual void Update()
    {
    }

    protected virtual void LateUpdate()
    {
    }

    protected virtual void OnDisable()
    {
    }

    protected virtual void OnDestroyed()
    {
    }

    protected virtual void OnPaused(bool paused)
    {
    }

    protected virtual void OnFocused(bool focused)
    {
    }

    /// <summary>Called after a layout that changed the size of the object's rectangle.</summary>
    protected virtual void OnRectChanged()
    {
    }

    private void Guard(Action call)
    {
        try
        {
            call();
        }
        catch (Exception fault)
        {
            World.Log.Exception(fault);
        }
    }

    private void Guard(Action<bool> call, bool value)
    {
        try
        {
            call(value);
        }
        catch (Exception fault)
        {
            World.Log.Exception(fault);
        }
    }
}
