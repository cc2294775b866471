/*
 * Brings up the bank window and fills its rows. ShowPaymentWindow opens it at once when the store
 * is up; otherwise it starts the store and lets two event handlers choose between another attempt,
 * a message and the window. They share _attemptsLeft: while it is above 0, a further request to
 * open the bank changes nothing. GetPaymentViewData joins the server's packages with the store's
 * prices.
 */
using Engine;
using Tuppets.App;
using Tuppets.Shop;
using Tuppets.Ui;

namespace Tuppets.Payment;

// The bank window: the way to it, and its rows.
public partial class PaymentManager
{
    private const int MostAttempts = 3;
    private const float AttemptPause = 2;

    // Above 0 while the player waits for the store to come up.
    private int _attemptsLeft;

    /// <summary>Opens the bank once the store is up; if it doesn't come up, the player is told so.</summary>
    public void ShowPaymentWindow()
    {
        if (_paymentModule.IsInitialized)
        {
            OpenBank();
            return;
        }
        if (_attemptsLeft > 0)
            return;
        // With a bank, the message comes after three failures and two pauses of 2 seconds; without
        // one, after the first failure.
        _attemptsLeft = Bank.Exists ? MostAttempts : 1;
        // Left on, this handler would show an error popup for each failed attempt.
        _paymentModule.OnError -= PaymentModuleOnError;
        _paymentModule.OnError -= OnEventPaymentInitializingFailed;
        _paymentModule.OnError += OnEventPaymentInitializingFailed;
        _paymentModule.OnPaymentInitialized -= OnEventPaymentSuccessfullyInitialized;
        _paymentModule.OnPaymentInitialized += OnEventPaymentSuccessfullyInitialized;
        // It can raise OnError before it returns, so the count and the handlers must be in place
        // by now.
        _paymentModule.Initialize();
    }

    /// <summary>A row for each package that the store has a price for, but for the starter pack.</summary>
    public List<PaymentItemViewData> GetPaymentViewData() =>
    [
        .. from package in _paymentValueObjects
           let id = package.ProductIdentifier
           let product = _paymentModule.GetProduct(id)
           where product != null && id != StarterPackProductId
           select new PaymentItemViewData
           {
               // CoinsWithoutDiscount takes the bonus out of Coins again: 1200 coins with a Bonus
               // of 20 give 1200 * 100 / 120 = 1000.
               ImageName = package.Icon ?? "",
               Identifier = id,
               LocalizedPrice = product.LocalizedPriceString,
               BonusItems = GetBonusItems(package),
               LocalizedDescription = Loca.Get($"payment_package_{id}_description"),
               LocalizedName = Loca.Get($"payment_package_{id}_title"),
               Coins = package.Coins,
               CoinsWithoutDiscount = (int)MathF.Round(package.Coins * (100f / (package.Bonus + 100))),
               Discount = package.Bonus,
           },
    ];

    /// <summary>
    /// Null when no window applies. Otherwise each reference is repeated Amount times and spread
    /// into rewards: an Amount of 2 for an item with 3 rewards gives 6 entries. An unknown item or
    /// a negative Amount gives none.
    /// </summary>
    private List<BonusItemData>? GetBonusItems(VOPaymentConfig package)
    {
        if (_paymentItems2.Count == 0 || PaymentItemsConfigs.Find(window => window.AppliesTo(package.Coins, World.Current.Time.DeviceUtc)) is not { } active)
            return null;
        return
        [
            .. from reference in active.PaymentItems ?? []
               from item in Enumerable.Repeat(_paymentItems2.Find(item => item.Id == reference.PaymentItemId), Math.Max(0, reference.Amount))
               from reward in item?.Rewards ?? []
               select new BonusItemData(reward.IconSprite, reward.Params.ContainsKey("amount") ? reward.Number("amount") : 1),
        ];
    }

    private void OnEventPaymentInitializingFailed(string text)
    {
        // This handler stays on the event after the attempts are over, so it has to pass over
        // later errors, such as a failed purchase.
        if (_paymentModule.IsInitialized || _attemptsLeft == 0)
            return;
        if (--_attemptsLeft > 0)
        {
            Bootstrap.Instance.WaitForSeconds(TryAgain, AttemptPause);
            return;
        }
        _paymentModule.OnPaymentInitialized -= OnEventPaymentSuccessfullyInitialized;
        _bus.Publish<ShowPopupMessage>(new ShowTextMessage(this, Loca.Get("popup_no_store_text"), Loca.Get("popup_no_store_title"), NotificationIcons.DIAMOND, showInForeignPark: true));
    }

    private void TryAgain()
    {
        // DeInitializeSelf or a late success may have set the count to 0 during the pause.
        if (_attemptsLeft > 0)
            _paymentModule.Initialize();
    }

    private void OnEventPaymentSuccessfullyInitialized()
    {
        _attemptsLeft = 0;
        _paymentModule.OnPaymentInitialized -= OnEventPaymentSuccessfullyInitialized;
        // Puts back the error handler that ShowPaymentWindow took off.
        PaymentModuleOnPaymentInitialized();
        OpenBank();
    }

    private void OpenBank() => _bus.Publish(new Navigate(this, typeof(BankWindow), NavigateAction.Show, WindowMode.RessourcesUsable));
}
