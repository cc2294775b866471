/*
 * Hands the store's callbacks straight to the payment module and keeps no state of its own.
 */
using Engine;

namespace Tuppets.Shop;

public class StoreListener(PaymentModule paymentModule) : IStoreListener
{
    public void OnInitializeFailed(InitializationFailureReason reason) => paymentModule.OnInitializeFailed(reason);

    public PurchaseProcessing ProcessPurchase(StoreProduct product)
    {
        paymentModule.ProcessPurchase(product);
        // Pending whatever the module made of it: returning from here doesn't complete the
        // purchase.
        return PurchaseProcessing.Pending;
    }

    public void OnPurchaseFailed(StoreProduct product, PurchaseFailureReason reason) => paymentModule.OnPurchaseFailed(product, reason);

    public void OnInitialized(IStore store) => paymentModule.OnInitialized(store);
}
