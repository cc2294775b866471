/*
 * Holds a message that was made beforehand and publishes that same instance on the bus with each
 * Do; the subscribers do the rest.
 */
using Tuppets.Core;
using Tuppets.Ui;
using Tuppets.View;

namespace Tuppets.Progress;

/// <summary>Shows the player where to go on.</summary>
public interface ITaskAction
{
    void Do();
}

public class NavigateTaskAction(IMessageBus bus, Navigate navigate) : ITaskAction
{
    public virtual void Do() => bus.Publish(navigate);
}

public class FocusTaskAction(IMessageBus bus, FocusMessage focus) : ITaskAction
{
    public virtual void Do() => bus.Publish(focus);
}
