/*
 * Reports a refused subscription, with the message type and the reason in its text.
 */
namespace Tuppets.Core;

public class MessengerSubscriptionException(Type messageType, string reason)
    : Exception($"Unable to add subscription for {messageType} : {reason}");
