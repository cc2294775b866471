/*
 * Fills a slot with a sacrifice, takes its cost from the bowl and the crystals, and then asks for
 * the info panel. Neither the slot nor the crystal balance is checked here;
 * SacrificeManager.StartSacrifice does that before it runs the command.
 */
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.Tutorial;

namespace Tuppets.Faith;

public class StartSacrificeCommand(ISacrificeSlot slot, ISacrifice sacrifice, int amount, GameEntity building) : AbstractCommand
{
    public override string CommandName => "startSacrifice";

    protected override void ExecuteCommand()
    {
        (slot.Started, slot.SacrificeId, slot.Quantity) = (true, sacrifice.Id, amount);
        // The batch has a single end: 4 units of 3600 seconds finish together after 14400. The
        // cast makes the multiplication a long one, so large batches do not overflow an int.
        slot.CompletionTime = EpochTime.FromDelta((long)sacrifice.Duration * amount);
        building.GetModule<BuildingDataProvider>()!.Data.sacrifice_current -= sacrifice.SacrificeReduce * amount;
        if (sacrifice.SacrificeCurrencyPremium > 0)
        {
            var products = ServiceLocator.Get<IProductManager>();
            // Crystals are kept as a product, so paying means removing that product.
            products.RemoveProduct(products.GetTemplate(ProductManager.PRODUCT_CURRENCY_PREMIUM)!, sacrifice.SacrificeCurrencyPremium * amount);
        }
        // Sent once the slot is filled, because SacrificeIngameInfo reads its time and picture
        // from it.
        MessageBus.Publish(new SacrificeStartedMessage(this, slot));
        MessageBus.Publish(new ShowIngameInfoMessage(this, typeof(SacrificeIngameInfo), building, true, null));
    }

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        data.Add("building_instance_id", slot.BuildingInstanceId);
        data.Add("product_sacrifice_id", sacrifice.Id);
        data.Add("amount", amount);
    }
}
