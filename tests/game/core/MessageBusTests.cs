/*
 * Pins down how MessageBus delivers: in order of subscription, by the type argument of Publish,
 * and within the call unless PublishAsync is used. The handlers append to _heard, and the
 * assertions compare that list, so they check order as well as receipt. xunit builds a new
 * instance for each test, which gives each its own bus and list.
 */
using System.Runtime.CompilerServices;
using System.Threading;

namespace Tuppets.Core.Tests;

public class MessageBusTests
{
    private readonly MessageBus _bus = new();
    private readonly List<string> _heard = [];

    [Fact]
    public void Delivers_in_order_of_subscription_to_the_named_type_only()
    {
        using var first = _bus.Subscribe<Gong>(_ => _heard.Add("first"));
        using var second = _bus.Subscribe<Gong>(_ => _heard.Add("second"));
        using var derived = _bus.Subscribe<LoudGong>(_ => _heard.Add("loud"));

        // The type argument decides, not the runtime type: this LoudGong goes out as a Gong and
        // reaches the first two handlers. The next call infers LoudGong and reaches the third
        // alone.
        _bus.Publish<Gong>(new LoudGong(this));
        _bus.Publish(new LoudGong(this));
        _bus.Publish(new GenericMessage<int>(this, 1));

        Assert.Equal(["first", "second", "loud"], _heard);
    }

    [Fact]
    public void Changes_during_a_delivery_count_from_the_next_message_on()
    {
        MessageSubscriptionToken? second = null, late = null;
        using var first = _bus.Subscribe<Gong>(_ =>
        {
            _heard.Add("first");
            // The delivery under way still reaches the second handler; only the next message
            // misses it. This handler runs again for that message, so Dispose is repeated, while
            // ??= keeps the late subscription from being made twice.
            second!.Dispose();
            late ??= _bus.Subscribe<Gong>(_ => _heard.Add("late"));
        });
        second = _bus.Subscribe<Gong>(_ => _heard.Add("second"));

        _bus.Publish(new Gong(this));
        Assert.Equal(["first", "second"], _heard);

        _heard.Clear();
        _bus.Publish(new Gong(this));
        Assert.Equal(["first", "late"], _heard);
    }

    [Fact]
    public void A_message_published_by_a_subscriber_is_delivered_before_the_outer_one_goes_on()
    {
        using var first = _bus.Subscribe<Gong>(_ =>
        {
            _heard.Add("gong");
            // The inner Publish returns only after its own subscribers have run, so "loud" comes
            // before "last".
            _bus.Publish(new LoudGong(this));
        });
        using var inner = _bus.Subscribe<LoudGong>(_ => _heard.Add("loud"));
        using var last = _bus.Subscribe<Gong>(_ => _heard.Add("last"));

        _bus.Publish(new Gong(this));

        Assert.Equal(["gong", "loud", "last"], _heard);
    }

    [Fact]
    public void An_error_of_a_subscriber_is_logged_and_the_others_are_called()
    {
        using var log = new RecordedLog();
        using var bad = _bus.Subscribe<Gong>(_ => throw new InvalidOperationException("too loud"));
        using var good = _bus.Subscribe<Gong>(_ => _heard.Add("good"));

        _bus.Publish(new Gong(this));

        Assert.Equal(["good"], _heard);
        var (text, level) = Assert.Single(log.Entries);
        // The bus catches this exception, logs it with its type and message and goes on with the
        // next subscriber. A NullReferenceException is treated differently, as the next test
        // shows.
        Assert.StartsWith("[Exception:r]Exception in MessageBus.PublishInternal: System.InvalidOperationException: too loud", text);
        Assert.Equal(LogLevel.Error, level);
    }

    [Fact]
    public void A_missing_object_in_a_subscriber_reaches_the_publisher()
    {
        using var bad = _bus.Subscribe<Gong>(_ => UseMissingObject());
        using var good = _bus.Subscribe<Gong>(_ => _heard.Add("good"));

        Assert.Throws<NullReferenceException>(() => _bus.Publish(new Gong(this)));
        // The exception ends the delivery, so the second handler is not reached although it is
        // subscribed.
        Assert.Empty(_heard);
    }

    [Fact]
    public void Unsubscribing_takes_the_token_of_that_type_and_leaves_the_type_listed()
    {
        var token = _bus.Subscribe<Gong>(OnGong);
        // The token was issued for Gong, so removing it under LoudGong has no effect and the count
        // stays 1.
        _bus.Unsubscribe<LoudGong>(token);
        Assert.Equal("Gong: 1\n\tMessageBusTests\n", _bus.GetSubscrtiptionLog());

        token.Dispose();
        // A second Dispose must do no harm: the count stays 0 and nothing is thrown.
        token.Dispose();
        _bus.Publish(new Gong(this));

        Assert.Empty(_heard);
        Assert.Equal("Gong: 0\n", _bus.GetSubscrtiptionLog());
    }

    [Fact]
    public void Filters_and_proxies_decide_about_delivery()
    {
        var proxy = new CountingProxy();
        using var picky = _bus.Subscribe<GenericMessage<int>>(m => _heard.Add("got " + m.Content), m => m.Content > 1, proxy);

        _bus.Publish(new GenericMessage<int>(this, 1));
        _bus.Publish(new GenericMessage<int>(this, 2));

        Assert.Equal(["got 2"], _heard);
        // The filter comes before the proxy. Content 1 fails m.Content > 1 and is not counted;
        // content 2 passes both.
        Assert.Equal(1, proxy.Delivered);
    }

    [Fact]
    public void A_weak_subscription_lives_as_long_as_its_owner_keeps_the_action()
    {
        Action<Gong> kept = OnGong;
        // With false as the second argument the bus does not keep the action alive, so the local
        // variable has to.
        using var alive = _bus.Subscribe(kept, false);
        using var gone = SubscribeWeakly();
        GC.Collect();

        _bus.Publish(new Gong(this));

        Assert.Equal(["gong"], _heard);
        // The collected action is no longer called, but its subscription is still counted and
        // listed after the delivery.
        Assert.Equal("Gong: 2\n\tMessageBusTests\n\tMessageBusTests\n", _bus.GetSubscrtiptionLog());
        // Without this use after the delivery, the runtime could collect the action early, since a
        // local counts as live only up to its last use.
        GC.KeepAlive(kept);
    }

    [Fact]
    public void A_message_does_not_keep_its_sender_alive()
    {
        var message = FromSomebodyGone();
        GC.Collect();
        Assert.Null(message.Sender);
        Assert.Same(this, new Gong(this).Sender);
    }

    [Fact]
    public void Publishing_on_a_worker_calls_back_even_after_a_fault()
    {
        using var bad = _bus.Subscribe<Gong>(_ => UseMissingObject());
        using var done = new ManualResetEventSlim();
        _bus.PublishAsync(new Gong(this), done.Set);
        // The handler throws on the worker, yet the callback must still set the event. The limit
        // makes a lost callback fail the test instead of hanging it.
        Assert.True(done.Wait(TimeSpan.FromSeconds(10)));
    }

    [Fact]
    public void Missing_arguments_are_named()
    {
        Assert.Throws<ArgumentNullException>("sender", () => new Gong(null!));
        Assert.Throws<ArgumentNullException>("cancelAction", () => new CancellableGenericMessage<int>(this, 1, null!));
        Assert.Throws<ArgumentNullException>("deliveryAction", () => _bus.Subscribe<Gong>(null!));
        Assert.Throws<ArgumentNullException>("messageFilter", () => _bus.Subscribe<Gong>(OnGong, (Func<Gong, bool>)null!));
        Assert.Throws<ArgumentNullException>("proxy", () => _bus.Subscribe<Gong>(OnGong, (IMessageProxy)null!));
        Assert.Throws<ArgumentNullException>("subscriptionToken", () => _bus.Unsubscribe(null!));
        Assert.Throws<ArgumentNullException>("message", () => _bus.Publish<Gong>(null!));
        Assert.Throws<ArgumentNullException>("bus", () => new MessageSubscriptionToken(null!, typeof(Gong)));
        Assert.Throws<ArgumentOutOfRangeException>("messageType", () => new MessageSubscriptionToken(_bus, typeof(string)));
    }

    [Fact]
    public void Publishing_allocates_nothing_once_warm()
    {
        var count = 0;
        var tokens = Enumerable.Range(0, 10).Select(_ => _bus.Subscribe<Gong>(_ => count++)).ToList();
        var gong = new Gong(this);
        // The first delivery may allocate for one-time work, so it happens before the measurement
        // starts.
        _bus.Publish(gong);

        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 1000; i++)
            _bus.Publish(gong);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());

        // Ten handlers hear the warming message and the 1000 measured ones: 10 * 1001 = 10010.
        Assert.Equal(10010, count);
        tokens.ForEach(token => token.Dispose());
    }

    private void OnGong(Gong gong) => _heard.Add("gong");

    /// <summary>
    /// Reads a field through a null reference, so the runtime itself raises the
    /// NullReferenceException.
    /// </summary>
    private void UseMissingObject() => _heard.Add(((MessageBusTests)null!)._heard[0]);

    /// <summary>
    /// The action is created in a method of its own that must not be inlined; otherwise the test's
    /// stack frame could still hold a reference to it during the collection.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private MessageSubscriptionToken SubscribeWeakly() => _bus.Subscribe<Gong>(_ => _heard.Add("gone"), false);

    /// <summary>
    /// Kept out of line for the same reason: no reference to the sender may remain in the calling
    /// test.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private static Gong FromSomebodyGone() => new(new object());

    private class Gong(object sender) : MessageBase(sender);

    private sealed class LoudGong(object sender) : Gong(sender);

    private sealed class CountingProxy : IMessageProxy
    {
        public int Delivered { get; private set; }

        public void Deliver(IMessage message, IMessageSubscription subscription)
        {
            Delivered++;
            // The proxy has to pass the message on itself, otherwise the handler would not be
            // called.
            subscription.Deliver(message);
        }
    }
}
