namespace Engine;

/// <summary>Base of the components that play clips: it tells the marked moments to the components of its object.</summary>
public abstract class Animated : Component
{
    /// <summary>Every marked moment, after the operation that it names was called.</summary>
    public event Action<ClipEvent>? Happened;

    /// <summary>What the last step has passed and nobody has been told yet.</summary>
    private protected List<ClipEvent> Events { get; } = [];

    internal abstract void Advance(float seconds);

    /// <summary>Whoever is called may switch the object off: then the rest is dropped.</summary>
    internal void TellEvents()
    {
        if (Events.Count == 0)
            return;
        var events = Events.ToArray();
        Events.Clear();
        foreach (var moment in events)
        {
            if (!IsActiveAndEnabled || IsBeingDestroyed || Object.IsBeingDestroyed)
                return;
            foreach (var component in Object.Components.ToArray())
                Operations.Call(component, moment.Operation, moment.Text);
            Happened?.Invoke(moment);
        }
    }

    protected override void Awake() => World.System<Animators>().Add(this);

    protected override void OnDisable() => Events.Clear();
}
