namespace Tuppets.Core;

/// <summary>One subscription; disposing it unsubscribes. A dropped token leaves its subscription on the bus.</summary>
public sealed class MessageSubscriptionToken : IDisposable
{
    private readonly WeakReference<IMessageBus> _bus;

    public MessageSubscriptionToken(IMessageBus bus, Type messageType)
    {
        ArgumentNullException.ThrowIfNull(bus);
        if (!typeof(IMessage).IsAssignableFrom(messageType))
            throw new ArgumentOutOfRangeException(nameof(messageType));
        _bus = new WeakReference<IMessageBus>(bus);
        MessageType = messageType;
    }

    public Type MessageType { get; }

    public void Dispose()
    {
        if (_bus.TryGetTarget(out var bus))
            bus.Unsubscribe(this);
    }
}
