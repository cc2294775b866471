namespace Tuppets.Core;

/// <summary>Lets a subscriber decide how its messages are delivered.</summary>
public interface IMessageProxy
{
    void Deliver(IMessage message, IMessageSubscription subscription);
}
