/*
 * Keeps a channel of subscriptions for each message type. The public Subscribe overloads all end
 * in the one with four parameters, which returns the token that Unsubscribe needs. Publish takes a
 * snapshot of the channel under the lock and delivers after releasing it, so handlers may
 * subscribe, unsubscribe or publish themselves. PublishAsync runs the same Publish on a pool
 * thread.
 */
using System.Text;
using System.Threading;

namespace Tuppets.Core;

public partial class MessageBus : IMessageBus
{
    /// <summary>
    /// Guards the dictionary and the contents of its channels. It isn't held while filters, proxies
    /// or handlers run.
    /// </summary>
    private readonly Lock _lock = new();
    /// <summary>
    /// Keyed by the type argument and not by the class of the message: a derived message published
    /// as its base type reaches the subscribers of the base type.
    /// </summary>
    private readonly Dictionary<Type, Channel> _channels = [];

    public MessageSubscriptionToken Subscribe<TMessage>(Action<TMessage> deliveryAction)
        where TMessage : class, IMessage
        => Subscribe(deliveryAction, Everything<TMessage>.Accept, true, DefaultMessageProxy.Instance);

    public MessageSubscriptionToken Subscribe<TMessage>(Action<TMessage> deliveryAction, IMessageProxy proxy)
        where TMessage : class, IMessage
        => Subscribe(deliveryAction, Everything<TMessage>.Accept, true, proxy);

    public MessageSubscriptionToken Subscribe<TMessage>(Action<TMessage> deliveryAction, bool useStrongReferences)
        where TMessage : class, IMessage
        => Subscribe(deliveryAction, Everything<TMessage>.Accept, useStrongReferences, DefaultMessageProxy.Instance);

    public MessageSubscriptionToken Subscribe<TMessage>(Action<TMessage> deliveryAction, bool useStrongReferences, IMessageProxy proxy)
        where TMessage : class, IMessage
        => Subscribe(deliveryAction, Everything<TMessage>.Accept, useStrongReferences, proxy);

    public MessageSubscriptionToken Subscribe<TMessage>(Action<TMessage> deliveryAction, Func<TMessage, bool> messageFilter)
        where TMessage : class, IMessage
        => Subscribe(deliveryAction, messageFilter, true, DefaultMessageProxy.Instance);

    public MessageSubscriptionToken Subscribe<TMessage>(Action<TMessage> deliveryAction, Func<TMessage, bool> messageFilter, IMessageProxy proxy)
        where TMessage : class, IMessage
        => Subscribe(deliveryAction, messageFilter, true, proxy);

    public MessageSubscriptionToken Subscribe<TMessage>(Action<TMessage> deliveryAction, Func<TMessage, bool> messageFilter, bool useStrongReferences)
        where TMessage : class, IMessage
        => Subscribe(deliveryAction, messageFilter, useStrongReferences, DefaultMessageProxy.Instance);

    public MessageSubscriptionToken Subscribe<TMessage>(Action<TMessage> deliveryAction, Func<TMessage, bool> messageFilter, bool useStrongReferences, IMessageProxy proxy)
        where TMessage : class, IMessage
    {
        // Checked before the lock, so a refused call leaves no empty channel behind.
        ArgumentNullException.ThrowIfNull(deliveryAction);
        ArgumentNullException.ThrowIfNull(messageFilter);
        ArgumentNullException.ThrowIfNull(proxy);
        lock (_lock)
        {
            if (!_channels.TryGetValue(typeof(TMessage), out var channel))
                _channels.Add(typeof(TMessage), channel = new Channel());
            // The token remembers the message type, which lets the Unsubscribe without a type
            // argument find the channel.
            var token = new MessageSubscriptionToken(this, typeof(TMessage));
            IMessageSubscription subscription = useStrongReferences
                ? new StrongTinyMessageSubscription<TMessage>(token, deliveryAction, messageFilter)
                : new WeakTinyMessageSubscription<TMessage>(token, deliveryAction, messageFilter);
            channel.Add(new SubscriptionItem(proxy, subscription));
            return token;
        }
    }

    /// <summary>
    /// The type has to be the one used at Subscribe; with another one the token isn't found and
    /// nothing is removed.
    /// </summary>
    public void Unsubscribe<TMessage>(MessageSubscriptionToken subscriptionToken)
        where TMessage : class, IMessage
        => Unsubscribe(subscriptionToken, typeof(TMessage));

    /// <summary>
    /// The null-conditional access lets a null token get as far as the argument check in the
    /// private overload.
    /// </summary>
    public void Unsubscribe(MessageSubscriptionToken subscriptionToken)
        => Unsubscribe(subscriptionToken, subscriptionToken?.MessageType);

    public void Publish<TMessage>(TMessage message)
        where TMessage : class, IMessage
    {
        ArgumentNullException.ThrowIfNull(message);
        SubscriptionItem[] items;
        lock (_lock)
        {
            if (!_channels.TryGetValue(typeof(TMessage), out var channel))
                return;
            // This array is never changed afterwards. A subscription removed during the round
            // still gets this message, and one added during it waits for the next.
            items = channel.Snapshot();
        }
        foreach (var item in items)
        {
            if (!item.Subscription.ShouldAttemptDelivery(message))
                continue;
            // A failing handler is logged and the later ones still get the message. A
            // NullReferenceException is the exception to this: it ends the round and goes to the
            // caller.
            try
            {
                item.Proxy.Deliver(message, item.Subscription);
            }
            catch (Exception error) when (error is not NullReferenceException)
            {
                LogFailure(error);
            }
        }
    }

    public void PublishAsync<TMessage>(TMessage message)
        where TMessage : class, IMessage
        => PublishAsync(message, null);

    public void PublishAsync<TMessage>(TMessage message, Action? callback)
        where TMessage : class, IMessage
    {
        // Checked here so that the error reaches the caller and not the pool thread.
        ArgumentNullException.ThrowIfNull(message);
        ThreadPool.QueueUserWorkItem(_ =>
        {
            // What gets past this would end the whole program.
            try
            {
                try
                {
                    Publish(message);
                }
                finally
                {
                    // Runs on the pool thread after the last delivery, and also when Publish has
                    // thrown. An error from the callback itself is logged below.
                    callback?.Invoke();
                }
            }
            catch (Exception error)
            {
                LogFailure(error);
            }
        });
    }

    public string GetSubscrtiptionLog()
    {
        var text = new StringBuilder();
        lock (_lock)
        {
            foreach (var (type, channel) in _channels)
            {
                var items = channel.Snapshot();
                text.Append(type.Name).Append(": ").Append(items.Length).Append('\n');
                foreach (var item in items)
                    text.Append('\t').Append(item.Subscription.GetSubscribersType()).Append('\n');
            }
        }
        return text.ToString();
    }

    private void Unsubscribe(MessageSubscriptionToken subscriptionToken, Type? messageType)
    {
        ArgumentNullException.ThrowIfNull(subscriptionToken);
        lock (_lock)
        {
            // An unknown type or a token already removed changes nothing, so unsubscribing twice
            // does no harm.
            if (_channels.TryGetValue(messageType!, out var channel))
                channel.Remove(subscriptionToken);
        }
    }

    private static void LogFailure(Exception error)
        => Logger.Log("[Exception:r]Exception in MessageBus.PublishInternal: " + error, LogLevel.Error);

    private static class Everything<TMessage>
    {
        /// <summary>
        /// The static field keeps the filter alive, which a weak subscription without a filter of
        /// its own depends on.
        /// </summary>
        public static readonly Func<TMessage, bool> Accept = _ => true;
    }

    /// <summary>The subscriptions of one message type.</summary>
    private sealed class Channel
    {
        private readonly List<SubscriptionItem> _items = [];

        // PERF: kept until the next change, so that publishing copies nothing.
        private SubscriptionItem[]? _snapshot;

        /// <summary>
        /// Call it only under the bus's lock, since it may fill the cache from the list.
        /// </summary>
        public SubscriptionItem[] Snapshot() => _snapshot ??= [.. _items];

        public void Add(SubscriptionItem item)
        {
            _items.Add(item);
            // Only the cache is dropped; a Publish still going through the old array isn't
            // disturbed.
            _snapshot = null;
        }

        public void Remove(MessageSubscriptionToken token)
        {
            // Tokens are matched by reference, not by content. Removing one keeps the others in
            // order, and with it the order of delivery.
            var index = _items.FindIndex(item => ReferenceEquals(item.Subscription.SubscriptionToken, token));
            if (index < 0)
                return;
            _items.RemoveAt(index);
            _snapshot = null;
        }
    }
}
