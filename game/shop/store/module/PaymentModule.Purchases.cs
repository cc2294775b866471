/*
 * Takes a purchase from the player's click to the finished transaction. Purchase checks whether it
 * may start and Begin asks the store; what the store hands over reaches ProcessPurchase, which
 * keeps it in _unfinished and sends its receipt through Verify. A positive answer confirms it to
 * the store and raises the event. ProductPurchaseInProgress blocks a second purchase until the
 * first has ended.
 */
using Engine;

namespace Tuppets.Shop;

// A purchase is finished only when the server has its receipt. Until then the store keeps it, so no crash loses the player's money.
public partial class PaymentModule
{
    /// <summary>
    /// Handed over by the store, but without an answer from the verifier yet. Dispose leaves the
    /// list alone, so the next verifier receives these receipts again.
    /// </summary>
    private readonly List<StoreProduct> _unfinished = [];
    private IReceiptVerifier? _verifier;

    private StoreProduct? ProductPurchaseInProgress { get; set; }

    /// <summary>
    /// A refusal here is logged and raises no event, so the caller isn't told.
    /// </summary>
    public void Purchase(string packageId)
    {
        var failed = $"Purchasing item '{packageId}' failed! ";
        if (!IsInitialized)
            World.Log.Error(failed + "Purchasing not yet initialized!");
        else if (PlayerId == 0)
            World.Log.Error(failed + "Error: Player ID was not set! Check the module documentation for further informations!");
        else if (ProductPurchaseInProgress != null)
            World.Log.Error("A purchase is already in process!");
        else if (GetProduct(packageId) is not { IsAvailableToPurchase: true } product)
            World.Log.Error(failed + "Product not available!");
        else
            Begin(product, failed);
    }

    public void SetReceiptVerifier(IReceiptVerifier verifier)
    {
        _verifier = verifier;
        // Works on a copy, because an answer removes its product from the list.
        foreach (var product in _unfinished.ToArray())
            Verify(product);
    }

    public void SetTransactionAsFinished(StoreProduct product)
    {
        PurchasingModule.Confirm(product);
        World.System<Purchasing>().ReportTransaction?.Invoke(PlayerId.ToString(), product);
        ProductPurchaseInProgress = null;
    }

    /// <summary>
    /// Asks the store on macOS and iOS; elsewhere it just logs. The callback reports whether
    /// restoring has started, not what was restored.
    /// </summary>
    public void RestorePurchases()
    {
        var platform = World.System<Device>().Platform;
        if (_controller is null)
        {
            World.Log.Write("RestorePurchases FAIL. Not initialized.");
        }
        else if (platform is "MacOS" or "iOS")
        {
            World.Log.Write("RestorePurchases started ...");
            _controller.Restore(started => World.Log.Write($"RestorePurchases continuing: {started}. If no further messages, no purchases available to restore."));
        }
        else
        {
            World.Log.Write("RestorePurchases FAIL. Not supported on this platform. Current = " + platform);
        }
    }

    internal void ProcessPurchase(StoreProduct product)
    {
        // The store may hand over a purchase again while its receipt is under way; a second entry
        // would send it twice.
        if (_unfinished.Contains(product))
            return;
        _unfinished.Add(product);
        // Purchases left from an earlier run arrive without a click and don't raise OnPurchase.
        if (ProductPurchaseInProgress != null)
            OnPurchase?.Invoke(product);
        // Does nothing while there is no verifier; SetReceiptVerifier makes up for it.
        Verify(product);
    }

    internal void OnPurchaseFailed(StoreProduct product, PurchaseFailureReason reason)
    {
        World.Log.Write("Purchase failed. Reason " + reason);
        // Cleared before the events, so that a handler can start a new purchase.
        ProductPurchaseInProgress = null;
        if (reason == PurchaseFailureReason.UserCancelled)
            OnUserCanceled?.Invoke();
        else
            OnError?.Invoke($"{reason} \nProductID was: {product.Id}");
    }

    private void Begin(StoreProduct product, string failed)
    {
        // Set before the call, because a store may answer before Purchase returns.
        ProductPurchaseInProgress = product;
        World.Log.Write($"Purchasing product asynchronously: '{product.Id}'");
        try
        {
            PurchasingModule.Purchase(product);
        }
        catch (Exception fault)
        {
            ProductPurchaseInProgress = null;
            World.Log.Error($"{failed}Error: {fault}");
        }
    }

    private void Verify(StoreProduct product) => _verifier?.Verify(product, isTaken =>
    {
        // An answer that comes between two sessions has nobody to hear it; the next session asks again.
        if (_verifier is null || !_unfinished.Remove(product))
            return;
        // A refused receipt isn't confirmed, so the store keeps the purchase open.
        if (!isTaken)
        {
            OnPurchaseFailed(product, PurchaseFailureReason.SignatureInvalid);
            return;
        }
        // Finished before the event is raised, so listeners find the module free for the next
        // purchase.
        SetTransactionAsFinished(product);
        (product.IsRestored ? OnProductRestored : OnPaymentSuccessfully)?.Invoke(product);
    });
}
