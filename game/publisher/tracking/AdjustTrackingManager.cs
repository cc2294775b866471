/*
 * Forwards new epochs, finished story tasks and successful purchases to the platform's tracker as
 * named events with text parameters. The constructor listens for the player's id, and
 * InitializeSelf starts the tracker with it before it subscribes to the events. Tracker and store
 * are looked up at each use, and a call is dropped where there is none.
 */
using System.Globalization;
using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Progress;
using Tuppets.Shop;

namespace Tuppets.Publisher;

/// <summary>Tells the platform's tracker of progress and purchases. Without one nothing leaves the game.</summary>
public class AdjustTrackingManager : InitializableService, IHearsOfPauses
{
    private long _userId;

    public AdjustTrackingManager(IMessageBus bus)
        : base(bus)
    {
        _ = bus.Subscribe<UserDataReceivedMessage>(message => _userId = message.UserData.PaymentId);
    }

    public override int PriorityNum => 3;

    private static ITracker? Tracker => World.Current.System<PlatformServices>().Tracker;

    private static IPaymentModule? Store => ModuleManager.GetModule<IPaymentModule>();

    public void OnGamePaused(bool paused) => Tracker?.SetPaused(paused);

    protected override void InitializeSelf()
    {
        // The id is the one received last, or 0 if no user data has come yet.
        Tracker?.Start(Bootstrap.Instance.GetSetting("tracking/token"), Text(_userId));
        AddSubscribtionForCleanup(_bus.Subscribe<NewEpochReachedMessage>(message => Send("level_up", new() { ["level"] = Text(message.EpochLevel) })));
        AddSubscribtionForCleanup(_bus.Subscribe<StoryTaskDoneMessage>(message => Send("task_done", new() { ["task"] = message.Task.Id })));
        // DeInitializeSelf has to detach this by hand; a handler left on the same store would
        // report each purchase twice after another start.
        Store?.OnPaymentSuccessfully += OnPurchased;
        IsInitializedSelf = true;
    }

    protected override void DeInitializeSelf() => Store?.OnPaymentSuccessfully -= OnPurchased;

    private static void OnPurchased(StoreProduct product) =>
        Send("purchase", new() { ["product"] = product.Id, ["price"] = Text(product.LocalizedPrice), ["currency"] = product.IsoCurrencyCode });

    private static void Send(string name, Dictionary<string, string> parameters) => Tracker?.Send(name, parameters);

    /// <summary>
    /// The invariant culture keeps 4.99 from turning into "4,99" on some devices. Levels and ids
    /// widen to decimal without loss.
    /// </summary>
    private static string Text(decimal number) => number.ToString(CultureInfo.InvariantCulture);
}
