/*
 * Holds the two kinds of subscription that Subscribe chooses between: the strong one keeps action
 * and filter alive, the weak one leaves that to the subscriber. Publish asks
 * ShouldAttemptDelivery, then has the proxy call Deliver. Both kinds share the helpers below for
 * the type check and for the name shown in the subscription log.
 */
namespace Tuppets.Core;

public partial class MessageBus
{
    public readonly record struct SubscriptionItem(IMessageProxy Proxy, IMessageSubscription Subscription);

    public sealed class StrongTinyMessageSubscription<TMessage> : IMessageSubscription
        where TMessage : class, IMessage
    {
        private readonly Action<TMessage> _deliveryAction;
        private readonly Func<TMessage, bool> _messageFilter;

        public StrongTinyMessageSubscription(MessageSubscriptionToken subscriptionToken, Action<TMessage> deliveryAction, Func<TMessage, bool> messageFilter)
        {
            ArgumentNullException.ThrowIfNull(subscriptionToken);
            ArgumentNullException.ThrowIfNull(deliveryAction);
            ArgumentNullException.ThrowIfNull(messageFilter);
            SubscriptionToken = subscriptionToken;
            _deliveryAction = deliveryAction;
            _messageFilter = messageFilter;
        }

        public MessageSubscriptionToken SubscriptionToken { get; }

        /// <summary>
        /// The type is tested first, so the filter only ever sees a message of its own type.
        /// </summary>
        public bool ShouldAttemptDelivery(IMessage message) => message is TMessage typed && _messageFilter(typed);

        public void Deliver(IMessage message) => _deliveryAction(Typed<TMessage>(message));

        public string GetSubscribersType() => NameOfOwner(_deliveryAction);
    }

    public sealed class WeakTinyMessageSubscription<TMessage> : IMessageSubscription
        where TMessage : class, IMessage
    {
        private readonly WeakReference<Action<TMessage>> _deliveryAction;
        private readonly WeakReference<Func<TMessage, bool>> _messageFilter;
        private readonly string _subscribersType;

        public WeakTinyMessageSubscription(MessageSubscriptionToken subscriptionToken, Action<TMessage> deliveryAction, Func<TMessage, bool> messageFilter)
        {
            ArgumentNullException.ThrowIfNull(subscriptionToken);
            ArgumentNullException.ThrowIfNull(deliveryAction);
            ArgumentNullException.ThrowIfNull(messageFilter);
            SubscriptionToken = subscriptionToken;
            _deliveryAction = new WeakReference<Action<TMessage>>(deliveryAction);
            _messageFilter = new WeakReference<Func<TMessage, bool>>(messageFilter);
            // Taken now, because the action may be gone when the log asks for it. A plain string
            // doesn't keep the subscriber alive.
            _subscribersType = NameOfOwner(deliveryAction);
        }

        public MessageSubscriptionToken SubscriptionToken { get; }

        public bool ShouldAttemptDelivery(IMessage message)
        {
            // The weak references point to the delegates and not to the subscriber. A living
            // subscriber that hasn't stored its action or its filter in a field therefore stops
            // getting messages once they are collected.
            return message is TMessage typed
                && _deliveryAction.TryGetTarget(out _)
                && _messageFilter.TryGetTarget(out var accepts)
                && accepts(typed);
        }

        public void Deliver(IMessage message)
        {
            var typed = Typed<TMessage>(message);
            // Asked again, because the action can be collected between the check and the delivery.
            // The message is then dropped without an error.
            if (_deliveryAction.TryGetTarget(out var deliver))
                deliver(typed);
        }

        public string GetSubscribersType() => _subscribersType;
    }

    private static TMessage Typed<TMessage>(IMessage message)
        where TMessage : class, IMessage
    {
        return message as TMessage ?? throw new ArgumentException("Message is not the correct type");
    }

    private static string NameOfOwner(Delegate action)
    {
        // A static method has no target, so its declaring type is used. For a lambda written in a
        // class Shop, the owner is a nested class whose name begins with '<', and the loop climbs
        // from there to "Shop".
        var owner = action.Target?.GetType() ?? action.Method.DeclaringType;
        // Lambdas live in classes that the compiler made inside the subscriber's.
        while (owner is { DeclaringType: { } outer } && owner.Name.StartsWith('<'))
            owner = outer;
        return owner?.Name ?? "";
    }
}
