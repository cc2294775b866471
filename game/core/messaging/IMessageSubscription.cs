/*
 * One subscriber as Publish sees it: asked first, then delivered to.
 */
namespace Tuppets.Core;

public interface IMessageSubscription
{
    MessageSubscriptionToken SubscriptionToken { get; }

    bool ShouldAttemptDelivery(IMessage message);

    void Deliver(IMessage message);

    string GetSubscribersType();
}
