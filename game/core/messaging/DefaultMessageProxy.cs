/*
 * Delivers directly on the calling thread; without state, one instance serves all subscriptions.
 */
namespace Tuppets.Core;

public sealed class DefaultMessageProxy : IMessageProxy
{
    private DefaultMessageProxy()
    {
    }

    public static DefaultMessageProxy Instance { get; } = new();

    public void Deliver(IMessage message, IMessageSubscription subscription) => subscription.Deliver(message);
}
