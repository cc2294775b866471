namespace Tuppets.Core;

/// <summary>
/// Delivers messages at once, on the calling thread, to the subscribers of exactly the type named at
/// <c>Publish</c>, in the order in which they subscribed.
/// </summary>
public interface IMessageBus
{
    MessageSubscriptionToken Subscribe<TMessage>(Action<TMessage> deliveryAction)
        where TMessage : class, IMessage;

    MessageSubscriptionToken Subscribe<TMessage>(Action<TMessage> deliveryAction, IMessageProxy proxy)
        where TMessage : class, IMessage;

    MessageSubscriptionToken Subscribe<TMessage>(Action<TMessage> deliveryAction, bool useStrongReferences)
        where TMessage : class, IMessage;

    MessageSubscriptionToken Subscribe<TMessage>(Action<TMessage> deliveryAction, bool useStrongReferences, IMessageProxy proxy)
        where TMessage : class, IMessage;

    MessageSubscriptionToken Subscribe<TMessage>(Action<TMessage> deliveryAction, Func<TMessage, bool> messageFilter)
        where TMessage : class, IMessage;

    MessageSubscriptionToken Subscribe<TMessage>(Action<TMessage> deliveryAction, Func<TMessage, bool> messageFilter, IMessageProxy proxy)
        where TMessage : class, IMessage;

    MessageSubscriptionToken Subscribe<TMessage>(Action<TMessage> deliveryAction, Func<TMessage, bool> messageFilter, bool useStrongReferences)
        where TMessage : class, IMessage;

    /// <param name="deliveryAction">Gets the messages.</param>
    /// <param name="messageFilter">Tells which messages are delivered.</param>
    /// <param name="useStrongReferences">False: the subscriber itself has to keep action and filter alive.</param>
    /// <param name="proxy">Carries out the delivery.</param>
    MessageSubscriptionToken Subscribe<TMessage>(Action<TMessage> deliveryAction, Func<TMessage, bool> messageFilter, bool useStrongReferences, IMessageProxy proxy)
        where TMessage : class, IMessage;

    void Unsubscribe<TMessage>(MessageSubscriptionToken subscriptionToken)
        where TMessage : class, IMessage;

    void Unsubscribe(MessageSubscriptionToken subscriptionToken);

    void Publish<TMessage>(TMessage message)
        where TMessage : class, IMessage;

    /// <summary>Delivers on a worker thread.</summary>
    void PublishAsync<TMessage>(TMessage message)
        where TMessage : class, IMessage;

    void PublishAsync<TMessage>(TMessage message, Action? callback)
        where TMessage : class, IMessage;

    /// <summary>Every message type with the classes of its subscribers.</summary>
    string GetSubscrtiptionLog();
}
