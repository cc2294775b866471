using Tuppets.Server.Calls;

namespace Tuppets.Server.Workshops;

public sealed class PlanProduction() : SlotCommand("production_slots", "production_slot")
{
    public required string product_conversion_id;
    public required int amount;

    public override object? Run()
    {
        var slot = Slot;
        var recipe = Tables.Row("products.product_conversions", product_conversion_id);
        var building = Player.Object("buildings", building_instance_id);
        if ((bool)slot["started"]! || (bool)slot["locked"]!)
            throw new Refusal("the slot isn't free");
        if ((string?)recipe["building_id"] != (string?)building["building_id"] || (int)recipe["upgrade_stage"]! > (int)building["upgrade_stage"]! || (int)recipe["evolevel"]! > Player.Level)
            throw new Refusal(product_conversion_id + " can't be made there yet");
        if (amount < 1 || amount > (int)building["cur_max_production"]!)
            throw new Refusal($"{amount} can't be made at once");
        slot["product_conversion_id"] = product_conversion_id;
        slot["quantity"] = amount;
        slot["planned"] = true;
        return null;
    }
}
