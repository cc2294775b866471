/*
 * Fills one package card from its view data and starts the purchase when the player taps buy.
 * SetData comes first, since it stores the package and the payment module that OnClickBuy needs.
 * From the tap until the module reports a purchase or a cancellation, the button is locked and the
 * card listens to the module; either answer ends both.
 */
using Engine;
using Tuppets.App;
using Tuppets.Payment;
using Tuppets.Ui;

namespace Tuppets.Shop;

/// <summary>The card of one package. Its button rests while the store's dialog is open.</summary>
public class PaymentStoreItemViewModel : ViewModelBehavior
{
    public Label Title = null!;
    public Label Price = null!;
    public Label Coins = null!;
    public Label CoinsWithoutDiscount = null!;
    public Label DiscountText = null!;
    public SceneObject DiscountPanel = null!;
    public SceneObject TimerPanel = null!;
    public Label TimerText = null!;
    public Picture Icon = null!;
    public SceneObject BonusItemPanel = null!;
    public BonusItemViewModel BonusItem1 = null!;
    public BonusItemViewModel BonusItem2 = null!;
    public BonusItemViewModel BonusItem3 = null!;
    public Button BuyButton = null!;

    private PaymentItemViewData? _data;
    private IPaymentModule? _paymentModule;

    public void SetData(PaymentItemViewData? data)
    {
        _paymentModule = ModuleManager.GetModule<IPaymentModule>();
        Object.SetActive(data != null);
        if (data is null)
            return;
        BuyButton.Interactable = true;
        Icon.Sprite = IconUtils.GetIcon(data.ImageName);
        if (Icon.NaturalSize is { } size)
            Icon.Object.Rect!.Size = size;
        (Title.Text, Price.Text) = (data.LocalizedName, data.LocalizedPrice);
        TimerPanel.SetActive(data.RemainingTime != null);
        // A package that lasts has no remaining time; 0 only fills the gap while the panel is
        // hidden.
        TimerText.Text = DateUtils.timeString(data.RemainingTime ?? 0);

        // Past the end ElementAtOrDefault gives null, which hides the tile: with two bonuses the
        // third tile is off. A fourth bonus would not be shown.
        var bonus = data.BonusItems ?? [];
        BonusItemPanel.SetActive(bonus.Count > 0);
        (BonusItem1.Data, BonusItem2.Data, BonusItem3.Data) = (bonus.ElementAtOrDefault(0), bonus.ElementAtOrDefault(1), bonus.ElementAtOrDefault(2));

        DiscountPanel.SetActive(data.Discount >= 1);
        CoinsWithoutDiscount.Object.SetActive(data.Discount >= 1);
        DiscountText.Text = $"+{data.Discount}%";
        CoinsWithoutDiscount.Text = $"{data.CoinsWithoutDiscount} {Loca.Get("crystals")}";
        Coins.Text = $"{data.Coins} {Loca.Get("crystals")}";
        _data = data;
    }

    public void OnClickBuy()
    {
        if (_data is null || _paymentModule is null)
            return;
        BuyButton.Interactable = false;
        // Detaching first keeps each handler attached only once. Both are attached before the
        // purchase starts, so that even an immediate answer is heard.
        StopListening();
        _paymentModule.OnPurchase += OnPurchase;
        _paymentModule.OnUserCanceled += OnAnswered;
        _serviceLocator.GetService<PaymentManager>().BuyPaymentItem(_data.Identifier);
    }

    /// <summary>
    /// Handlers left on the module would keep calling a destroyed card.
    /// </summary>
    protected override void OnDestroyed() => StopListening();

    /// <summary>
    /// The product isn't compared with the card's own, so any purchase frees the button.
    /// </summary>
    private void OnPurchase(StoreProduct product) => OnAnswered();

    private void OnAnswered()
    {
        StopListening();
        BuyButton.Interactable = true;
    }

    /// <summary>
    /// Removing a handler that isn't attached does nothing, so this can run at any time, even
    /// before SetData has found a module.
    /// </summary>
    private void StopListening()
    {
        _paymentModule?.OnPurchase -= OnPurchase;
        _paymentModule?.OnUserCanceled -= OnAnswered;
    }
}
