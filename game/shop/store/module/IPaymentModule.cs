using Engine;
using Tuppets.App;

namespace Tuppets.Shop;

public delegate void PaymentCallback();

public delegate void PaymentErrorCallback(string error);

public delegate void PaymentPurchaseCallback(StoreProduct product);

/// <summary>The one place where the game talks to the platform's store.</summary>
public interface IPaymentModule : IModule
{
    /// <summary>The store didn't come up, or a purchase failed.</summary>
    event PaymentErrorCallback? OnError;

    /// <summary>The store has handed over what <see cref="Purchase"/> asked for.</summary>
    event PaymentPurchaseCallback? OnPurchase;

    event PaymentCallback? OnPaymentInitialized;

    /// <summary>The server has the receipt, and the transaction is finished.</summary>
    event PaymentPurchaseCallback? OnPaymentSuccessfully;

    event PaymentPurchaseCallback? OnProductRestored;

    event PaymentCallback? OnUserCanceled;

    bool IsInitialized { get; }

    void Initialize();

    void SetPaymentItems(IEnumerable<PaymentItem> items);

    List<PaymentItem>? GetPaymentItems();

    /// <summary>None while the store isn't up, and for what it doesn't list.</summary>
    StoreProduct? GetProduct(string? packageId);

    float GetPricePerCoin();

    float GetPricePerPremium();

    decimal GetPricePerIngameUnit(PaymentItem refItem);

    decimal GetPricePer100IngameUnit(PaymentItem refItem);

    /// <summary>A purchase that can't begin is only logged.</summary>
    void Purchase(string packageId);

    void RestorePurchases();

    void SetPlayerId(long playerId);

    string GetLocalizedCurrencySymbol();

    void SetTransactionAsFinished(StoreProduct product);

    /// <summary>Who takes the receipts until the module is disposed; those that have waited go out now.</summary>
    void SetReceiptVerifier(IReceiptVerifier verifier);
}

/// <summary>Brings a receipt to whoever credits the purchase.</summary>
public interface IReceiptVerifier
{
    /// <param name="onAnswer">Whether it was taken; never called when the answer is lost.</param>
    void Verify(StoreProduct product, Action<bool> onAnswer);
}
