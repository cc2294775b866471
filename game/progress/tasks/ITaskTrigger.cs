/*
 * Keeps bus subscriptions for as long as a task needs them. A derived class hands each token to
 * AddSubscription and calls Trigger, which reaches the callback that the task has set; Remove
 * disposes the tokens.
 */
using Tuppets.Core;

namespace Tuppets.Progress;

public delegate void TriggerCallback();

/// <summary>Tells a task when to measure again.</summary>
public interface ITaskTrigger
{
    TriggerCallback? OnTrigger { get; set; }

    void Remove();
}

public abstract class BaseTaskTrigger : ITaskTrigger
{
    private readonly List<MessageSubscriptionToken> _subscriptions = [];

    public virtual TriggerCallback? OnTrigger { get; set; }

    public virtual void Remove()
    {
        foreach (var subscription in _subscriptions)
            subscription.Dispose();
        _subscriptions.Clear();
    }

    protected void Trigger() => OnTrigger?.Invoke();

    protected void AddSubscription(MessageSubscriptionToken token) => _subscriptions.Add(token);
}
