/*
 * Keeps the list of sacrifices and decides whether one may be started, cancelled or accelerated.
 * The list comes from the products response during initialization, so lookups find nothing before
 * that. Each action checks the slot first, deals with questions and prices, and leaves the change
 * itself to a command or request. An answer may come late, so the slot's state is checked again
 * when it does.
 */
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Rules;
using Tuppets.Shop;
using Tuppets.Tutorial;
using Tuppets.Ui;

namespace Tuppets.Faith;

public class SacrificeManager(IMessageBus bus, IProductManager productManager, IPaymentManager paymentManager) : InitializableService(bus), ISacrificeManager
{
    private List<VOSacrifice> _sacrifices = [];

    public override int PriorityNum => 4;

    public override InitPriority Priority => InitPriority.PreInit;

    public IEnumerable<ISacrifice> GetSacrificesForBuilding(string buildingTemplateId) => _sacrifices.Where(sacrifice => sacrifice.BuildingId == buildingTemplateId);

    public ISacrifice? GetSacrifice(string? id) => _sacrifices.Find(sacrifice => sacrifice.Id.Value == id);

    public IEnumerable<ISacrifice> GetSacrificeConversionsForBuilding(string buildingTemplateId) => GetSacrificesForBuilding(buildingTemplateId);

    public void StartSacrifice(ISacrificeSlot? slot, ISacrifice sacrifice, int amount, GameEntity building)
    {
        // A finished sacrifice blocks the slot too, since Started stays true until it is
        // collected.
        if (slot is null or { Started: true })
            return;
        // Covers all units: 3 crystals each and an amount of 4 make 12. VOSacrifice keeps the
        // crystals at 0 or more, so the cast does not wrap for a positive amount.
        var price = new VOPrice((uint)(sacrifice.SacrificeCurrencyPremium * amount), Currency.Premium);
        productManager.ValidatePremiumResource("sacrifice", price.Amount > 0, price.Amount, () =>
        {
            var balance = ServiceLocator.Get<IBalanceProvider>();
            var failure = price.Amount == 0 ? PaymentFailure.None : balance.HasSufficientBalance(price, 1);
            if (failure != PaymentFailure.None)
                _bus.Publish(balance.ShowInsufficientAlert(price, 1, failure)!);
            // A second tap may have asked the same question again.
            else if (!slot.Started)
                new StartSacrificeCommand(slot, sacrifice, amount, building).Execute();
        });
    }

    public void CancelSacrifice(ISacrificeSlot slot, GameEntity building, bool showConfirmation)
    {
        // With nothing started there is nothing to ask about, and the overload called here then
        // does nothing.
        if (!slot.Started || !showConfirmation)
        {
            CancelSacrifice(slot, building);
            return;
        }
        // The sacrifice may finish while the question is open. The overload checks again, so a
        // late yes leaves it to be collected.
        var yes = new NotificationButton(Loca.Get("alert_button_ok"), _ => CancelSacrifice(slot, building));
        _bus.Publish<ShowPopupMessage>(new ShowTextMessage(this, Loca.Get("popup_cancel_sacrifice_content"), Loca.Get("sacrifice_button_abort"), NotificationIcons.TRASH, [yes]));
    }

    /// <summary>One that is finished can only be collected.</summary>
    public void CancelSacrifice(ISacrificeSlot slot, GameEntity building)
    {
        if (slot.IsRunning())
            new CancelSacrificeCommand(slot, building).Execute();
    }

    public void AccerlerateSacrifice(VOSacrificeSlot slot, GameEntity building)
    {
        // An id that is not in the list ends here as well, because the price is worked out from
        // the sacrifice.
        if (!slot.IsRunning() || GetSacrifice(slot.SacrificeId) is not { } sacrifice)
            return;
        new AccelerateSacrificeRequest(slot, GetAcceleratePrice(slot, sacrifice)).Confirm(
            "popup_accelerate_sacrifice_content", () => _bus.Publish(new HideIngameInfoMessage(this, typeof(SacrificeIngameInfo), building, true)));
    }

    protected override void InitializeSelf()
    {
        var catalogue = productManager.GetProductsResponse();
        _sacrifices = catalogue?.Sacrifices ?? [];
        // The response gives up its reference, so running this again on the same response would
        // leave the list empty.
        catalogue?.Sacrifices = null;
        IsInitializedSelf = true;
    }

    protected override void DeInitializeSelf()
    {
    }

    /// <summary>
    /// Duration and price are for the whole batch: 3 units of 60 seconds count as 180. If no time
    /// has elapsed and CompletionPrice is 0.5, those 3 units add 1.5, rounded up to 2; after that
    /// nothing is added.
    /// </summary>
    private VOPrice GetAcceleratePrice(VOSacrificeSlot slot, ISacrifice sacrifice)
    {
        var duration = sacrifice.Duration * slot.Quantity;
        var elapsed = Prices.Elapsed(duration, slot.CompletionTime?.GetRemainingSeconds());
        // Who doesn't wait a single second pays twice.
        var surcharge = elapsed == 0 ? (uint)MathF.Ceiling(slot.Quantity * sacrifice.CompletionPrice) : 0;
        return new VOPrice(paymentManager.GetCompletionPrice(sacrifice, elapsed, duration, slot.Quantity).Amount + surcharge, Currency.Premium);
    }
}
