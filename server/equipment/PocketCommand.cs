using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;
using Tuppets.Server.Villagers;

namespace Tuppets.Server.Equipment;

/// <summary>Something done to a pocket of a villager.</summary>
public abstract class PocketCommand : Command
{
    public required string slot_id;
    public required string employee_id;

    protected JObject Villager => Player.Object("employees", employee_id);

    protected JObject Slot => Inventory.Slot(Villager, slot_id);

    /// <summary>How many of the open pockets came with a bag.</summary>
    protected int BagPockets
    {
        get => (int?)Villager["bag_pockets"] ?? 0;
        set => Villager["bag_pockets"] = Math.Max(0, value);
    }

    /// <summary>Takes a thing from the stock; it is as worn as the others of its kind are on average.</summary>
    protected void Fill(JObject slot, string product)
    {
        if ((bool)slot["locked"]!)
            throw new Refusal("the pocket is closed");
        var template = Tables.Product(product);
        if (template["activity_types"] == null)
            throw new Refusal($"nobody carries {product}");
        slot["equipment"] = new JObject { ["equipment_id"] = product, ["durability"] = Player.Stock.Durability(product) };
        Player.Stock.Take(product, 1);
        if ((string?)template["clothing"]?[0]?["dye_id"] is { Length: > 0 } dye)
            slot["dye_color"] = Dye.Color(Call, dye);
    }

    /// <summary>Puts what is in the pocket back into the stock.</summary>
    protected void Empty(JObject slot)
    {
        if (slot["equipment"] is not JObject item)
            return;
        slot["equipment"] = null;
        Player.Stock.Return((string)item["equipment_id"]!, (float)item["durability"]!);
    }
}
