/*
 * Plays a platform's store with a dialog in place of a payment. Initialize keeps the products it
 * has a price for, reports itself ready and hands over the purchases still open. Purchase shows
 * the dialog, and End turns its result into a failure or a new receipt. A receipt is stored in the
 * preferences before HandOver gives it to the listener, and stays there until Confirm removes it.
 */
using System.Security.Cryptography;
using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Ui;

namespace Tuppets.Shop;

/// <summary>Stands in for a platform's store and takes no money. Like a real one it keeps a purchase until it is confirmed, also over a restart.</summary>
public sealed class PracticeStore(World world) : IStore
{
    private const string OpenKey = "practice_store_open";

    private IStoreListener _listener = null!;
    private IReadOnlyList<(string Id, StoreProductType Type)> _products = [];

    /// <summary>What it lists, in euros.</summary>
    public Dictionary<string, decimal> Prices { get; } = new()
    {
        ["pouch"] = 0.99m,
        ["basket"] = 1.99m,
        ["chest"] = 4.99m,
        ["sled"] = 9.99m,
        ["mammoth_load"] = 19.99m,
        ["game.tuppets.starter_pack"] = 2.99m,
    };

    public bool IsAvailable => true;

    /// <summary>The receipts of the purchases that aren't confirmed yet.</summary>
    public IReadOnlyList<string> OpenReceipts
    {
        // Receipts are stored as one text separated by spaces, so no product id may contain a
        // space.
        get => world.System<Preferences>().GetText(OpenKey).Split(' ', StringSplitOptions.RemoveEmptyEntries);
        private set
        {
            world.System<Preferences>().Set(OpenKey, string.Join(' ', value));
            // Saved at once, so that an open purchase is still known after a crash.
            world.System<Preferences>().Save();
        }
    }

    public void Initialize(IStoreListener listener, IReadOnlyList<(string Id, StoreProductType Type)> products)
    {
        (_listener, _products) = (listener, [.. products.Where(product => Prices.ContainsKey(product.Id))]);
        // With nothing to sell the store counts as failed, and open receipts stay stored for a
        // later start.
        if (_products.Count == 0)
        {
            listener.OnInitializeFailed(InitializationFailureReason.NoProductsAvailable);
            return;
        }
        // Comes before the open receipts, so that the listener has the store when the purchases
        // arrive.
        listener.OnInitialized(this);
        // The getter builds a new array, so a Confirm during the loop doesn't disturb it.
        foreach (var receipt in OpenReceipts)
            HandOver(receipt);
    }

    /// <summary>
    /// Null for a product that Initialize didn't keep. The price text doesn't depend on the
    /// device's language: 4.99 becomes "4.99 €".
    /// </summary>
    public StoreProduct? Find(string id) => _products.Where(product => product.Id == id)
        .Select(product => new StoreProduct(id, product.Type, Prices[id], FormattableString.Invariant($"{Prices[id]:0.00} €"), "EUR")).FirstOrDefault();

    public void Purchase(StoreProduct product)
    {
        // However else the dialog closes, that is a cancel.
        PurchaseFailureReason? failure = PurchaseFailureReason.UserCancelled;
        var data = new StandardNotificationData
        {
            Title = Loca.Get("practice_store_title"),
            SubTitle = $"{Loca.Get($"payment_package_{product.Id}_title")}: {product.LocalizedPriceString}",
            Content = Loca.Get("practice_store_text"),
            Icon = NotificationIcons.DIAMOND,
            Priority = PopupPriority.PRIORITY_USER_INTERACTION,
            ShowInForeignPark = true,
            OnClose = _ => End(product, failure),
        };
        // The buttons only change the captured failure, and OnClose passes its last value to End.
        // A button's action must therefore run before OnClose.
        NotificationButton[] buttons =
        [
            new(Loca.Get("practice_store_confirm"), _ => failure = null),
            new QuietNotificationButton(Loca.Get("practice_store_fail"), _ => failure = PurchaseFailureReason.PaymentDeclined),
            new(Loca.Get("practice_store_cancel"), null),
        ];
        ServiceLocator.Get<IMessageBus>().Publish(new ShowPopupMessage(this, typeof(StandardNotification), buttons, data));
    }

    /// <summary>
    /// Compares whole receipts, so another open purchase of the same product stays. An unknown
    /// receipt changes nothing.
    /// </summary>
    public void Confirm(StoreProduct product) => OpenReceipts = [.. OpenReceipts.Where(receipt => receipt != product.Receipt)];

    // All that it sells is used up.
    public void Restore(Action<bool> onStarted) => onStarted(true);

    private void End(StoreProduct product, PurchaseFailureReason? failure)
    {
        if (failure is { } reason)
        {
            _listener.OnPurchaseFailed(product, reason);
            return;
        }
        // The random part becomes the transaction id and keeps two purchases of one product apart.
        var receipt = $"practice:{product.Id}:{RandomNumberGenerator.GetHexString(24, lowercase: true)}";
        OpenReceipts = [.. OpenReceipts, receipt];
        HandOver(receipt);
    }

    private void HandOver(string receipt)
    {
        // Takes "practice:sled:" and 24 hex digits apart into three pieces, so an id must not
        // contain a colon. A receipt whose product isn't listed now is passed over and stays open.
        if (receipt.Split(':') is not [_, var id, var transaction] || Find(id) is not { } product)
            return;
        var bought = product with { TransactionId = transaction, Receipt = receipt };
        // Any other answer leaves the receipt open until the listener calls Confirm itself.
        if (_listener.ProcessPurchase(bought) == PurchaseProcessing.Complete)
            Confirm(bought);
    }
}
