/*
 * Backs the panel of a running harvest: it prices the immediate finish, asks the player to confirm
 * it, or calls the worker back. Time and price are taken from the supplier at each call, so
 * quarries tapped meanwhile change the price.
 */
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Rules;
using Tuppets.Shop;
using Tuppets.Tutorial;
using Tuppets.Villagers;

namespace Tuppets.Items;

/// <summary>Finishes a worker's harvest for crystals, or calls him back.</summary>
public class MaterialSupplierIngameInfoModule(MaterialSupplierDataProvider supplier, IMessageBus messageBus, IPaymentManager paymentManager)
    : AccelerateIngameInfoModule(messageBus)
{
    public override EpochTime? CompletionTime => supplier.CompletionTime;

    public override string Icon => supplier.GetIcons(null).FirstOrDefault() ?? "";

    public IPrice GetAcceleratePrice()
    {
        var record = supplier.Data;
        var total = Prices.HarvestDuration(WorkingOption.GetDuration((int)supplier.GetWorkDuration(), record.WorkingOption), record.WorkBonus);
        var elapsed = Prices.Elapsed(total, CompletionTime?.GetRemainingSeconds());
        // The factor loses its fraction before it multiplies: 3 quarries with factor 2.5 give 6,
        // so a loot of 5 is priced as 30 pieces.
        var times = supplier.QuarriesLeft * (int)WorkingOption.GetFactor(record.WorkingOption);
        var prices = from loot in supplier.Template.Products
                     where loot.ProductTemplate != null
                     select paymentManager.GetCompletionPrice(loot.ProductTemplate!.Price, elapsed, total, loot.amount * times);
        return new VOPrice((uint)prices.Sum(price => price.Amount), Currency.Premium);
    }

    public override void Accelerate() => new AccelerateHarvestRequest(GetAcceleratePrice(), supplier).Confirm("popup_accelerate_harvest_content", () =>
    {
        HidePanel();
        // Brings pins and look up to date at once.
        supplier.UpdateSimulation();
    });

    public override void Cancel()
    {
        // Does nothing in the last second or when no completion time is set.
        if (!(CompletionTime?.GetRemainingSeconds() > 1))
            return;
        supplier.CallWorkersBack();
        HidePanel();
    }

    private void HidePanel() => MessageBus.Publish(new HideIngameInfoMessage(this, typeof(AccelerateIngameInfo), Owner, true));
}
