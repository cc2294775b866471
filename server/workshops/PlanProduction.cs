/*
 * Notes a recipe and an amount in a production slot. No ingredients leave the stock here;
 * StartProduction takes them.
 */
using Tuppets.Server.Buildings;
using Tuppets.Server.Calls;

namespace Tuppets.Server.Workshops;

public sealed class PlanProduction() : SlotCommand(WorkSlot.Production, "production_slot")
{
    public required string product_conversion_id;
    public required int amount;

    public override object? Run()
    {
        var slot = Slot;
        var recipe = Tables.Row("products.product_conversions", product_conversion_id);
        var building = Building.Of(Player, building_instance_id);
        // Planned isn't looked at here, so a plan that hasn't started can be overwritten by
        // another.
        if (slot.Started || slot.Locked)
            throw new Refusal("the slot isn't free");
        if ((string?)recipe["building_id"] != building.BuildingId || (int)recipe["upgrade_stage"]! > building.UpgradeStage || (int)recipe["evolevel"]! > Player.Level)
            throw new Refusal(product_conversion_id + " can't be made there yet");
        // With a CurMaxProduction of 5, amounts 1 to 5 pass, while 0 and 6 are refused.
        if (amount < 1 || amount > building.CurMaxProduction)
            throw new Refusal($"{amount} can't be made at once");
        slot.ProductConversionId = product_conversion_id;
        slot.Quantity = amount;
        slot.Planned = true;
        return null;
    }
}
