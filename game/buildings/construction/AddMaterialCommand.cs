/*
 * Takes the amount out of the player's products and books it on the matching entry of the site,
 * then refreshes the pins and tells the others.
 */
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Items;

namespace Tuppets.Buildings;

/// <summary>Carries one material from the basket to a site.</summary>
public class AddMaterialCommand(IMessageBus bus, ConstructionDataProvider site, IProductTemplate product, int amount) : AbstractCommand
{
    public override string CommandName => "addMaterialToConstruction";

    protected override void ExecuteCommand()
    {
        ServiceLocator.Get<IProductManager>().RemoveProduct(product, amount);
        var record = site.Data;
        var entry = record.Resources.First(entry => entry.product_id == product.Id);
        entry.count += amount;
        // Work is already running, so the end moves back by the time the new material takes,
        // shortened by the bonus. With 100 seconds left, 10 per piece, 2 pieces and a bonus of 2,
        // 110 remain. The material then counts as processed.
        if (record.CompletionTime is { } end && record.WorkBonus > 0)
        {
            record.CompletionTime = EpochTime.FromDelta(end.GetRemainingSeconds() + (long)(site.GetTimePerResource() * amount / record.WorkBonus));
            entry.processed = entry.count;
        }
        site.ShowPins();
        bus.Publish(new MaterialAddedMessage(this, site));
    }

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        data.Add("construction_instance_id", site.Id);
        data.Add("product_id", product.Id);
        data.Add("amount", amount);
    }
}
