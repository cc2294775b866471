/*
 * Starts the platform's store and holds what purchases and prices build on: the store, the
 * packages and the player id. Initialize needs OnRegister and SetPaymentItems before it; the
 * store's answer then comes in through OnInitialized or OnInitializeFailed, and a watchdog reports
 * a store that stays silent. _controller is set on success and marks the module as initialized.
 * Dispose removes listeners and verifier but keeps the store, so a later session finds it running.
 */
using System.Collections;
using Engine;
using Tuppets.App;

namespace Tuppets.Shop;

/// <summary>Starts the store and sees its purchases through. There is one for the whole run; a reload only takes its listeners away.</summary>
public partial class PaymentModule : Component, IPaymentModule
{
    private const float LongestInitializing = 10;
    private const string NoConfig = "No payment config!";

    private IStore? _controller;
    private Routine? _watchdog;

    public event PaymentErrorCallback? OnError;

    public event PaymentPurchaseCallback? OnPurchase;

    public event PaymentCallback? OnPaymentInitialized;

    public event PaymentPurchaseCallback? OnPaymentSuccessfully;

    public event PaymentPurchaseCallback? OnProductRestored;

    public event PaymentCallback? OnUserCanceled;

    public bool IsInitialized => _controller != null;

    private List<PaymentItem>? PaymentItems { get; set; }

    private StoreListener? Listener { get; set; }

    private long PlayerId { get; set; }

    private IStore PurchasingModule => field ??= World.System<Purchasing>().Store;

    public void OnRegister() => Listener = new StoreListener(this);

    public void OnGameInitialized()
    {
    }

    public void Dispose()
    {
        (Listener, _verifier) = (null, null);
        (OnError, OnPurchase, OnPaymentInitialized, OnPaymentSuccessfully, OnProductRestored, OnUserCanceled) = (null, null, null, null, null, null);
    }

    public void SetPaymentItems(IEnumerable<PaymentItem> items) => PaymentItems = [.. items];

    public List<PaymentItem>? GetPaymentItems()
    {
        if (!IsInitialized)
            World.Log.Warn("Payment not yet initialized");
        return PaymentItems;
    }

    /// <summary>
    /// Purchase refuses to begin while the id is 0, so this has to be called before it.
    /// </summary>
    public void SetPlayerId(long playerId)
    {
        PlayerId = playerId;
        World.System<Preferences>().Set("Payment_PlayerId", playerId.ToString());
    }

    /// <summary>
    /// Null for a null id, while the store isn't up, and for a product it doesn't list.
    /// </summary>
    public StoreProduct? GetProduct(string? packageId) => packageId is null ? null : _controller?.Find(packageId);

    public void Initialize()
    {
        World.Log.Write("Initializing..");
        // An earlier attempt's watchdog would otherwise report a failure in the middle of this
        // one.
        StopWatchdog();
        if (IsInitialized)
        {
            // Raised again, so that a caller who subscribed late still gets an answer.
            OnPaymentInitialized?.Invoke();
            return;
        }
        if (PaymentItems is not [_, ..])
        {
            World.Log.Warn(NoConfig);
            OnError?.Invoke(NoConfig);
            return;
        }
        // Runs before the store is called, because the store may answer at once. Started
        // afterwards, it would report a failure a second time.
        _watchdog = StartRoutine(CheckIfInitializingFailed());
        try
        {
            // Packages without an id are left out, since the store couldn't find them.
            PurchasingModule.Initialize(Listener!, [.. PaymentItems.Where(item => !string.IsNullOrEmpty(item.PackageId)).Select(item => (item.PackageId!, item.Type))]);
        }
        catch (Exception fault)
        {
            StopWatchdog();
            OnError?.Invoke(fault.Message);
        }
    }

    internal void OnInitialized(IStore store)
    {
        // A repeated report neither replaces the store nor raises the event again.
        if (IsInitialized)
            return;
        // Set before the event, as its handlers may ask for products straight away.
        _controller = store;
        StopWatchdog();
        World.Log.Write($"Payment successfully initialized. Controller: {store}, Extensions: {store}");
        OnPaymentInitialized?.Invoke();
    }

    /// <summary>
    /// _controller stays null, so Initialize can be tried again.
    /// </summary>
    internal void OnInitializeFailed(InitializationFailureReason reason)
    {
        StopWatchdog();
        // A platform without a store lacks nothing.
        if (reason == InitializationFailureReason.PurchasingUnavailable && !PurchasingModule.IsAvailable)
            World.Log.Write(reason.ToString());
        else
            World.Log.Warn(reason.ToString());
        OnError?.Invoke(reason.ToString());
    }

    // The store may be asking the player something, which takes as long as it takes.
    protected override void OnPaused(bool paused) => StopWatchdog();

    protected override void OnDestroyed()
    {
        // If another module has been registered meanwhile, that one has to stay.
        if (ModuleManager.GetModule<IPaymentModule>() == this)
            ModuleManager.UnregisterModule<IPaymentModule>();
    }

    private void StopWatchdog()
    {
        _watchdog?.Stop();
        _watchdog = null;
    }

    private IEnumerator CheckIfInitializingFailed()
    {
        yield return Wait.Seconds(LongestInitializing);
        // After 10 seconds of silence the attempt counts as failed, with AppNotKnown as the
        // reason. A store that answers later is still accepted by OnInitialized.
        if (!IsInitialized)
            OnInitializeFailed(InitializationFailureReason.AppNotKnown);
    }
}
