using Tuppets.Server.Calls;
using Tuppets.Server.Villagers;

namespace Tuppets.Server.Equipment;

/// <summary>Something done to a pocket of a villager.</summary>
public abstract class PocketCommand : Command
{
    public required string slot_id;
    public required string employee_id;

    protected Villager Villager => Villager.Of(Player, employee_id);

    protected Pocket Slot => Villager.Pocket(slot_id);

    /// <summary>Takes a thing from the stock; it is as worn as the others of its kind are on average.</summary>
    protected void Fill(Pocket slot, string product)
    {
        if (slot.Locked)
            throw new Refusal("the pocket is closed");
        var template = Tables.Product(product);
        if (template["activity_types"] == null)
            throw new Refusal($"nobody carries {product}");
        slot.Equipment = new Item(product, Player.Stock.Durability(product));
        Player.Stock.Take(product, 1);
        if ((string?)template["clothing"]?[0]?["dye_id"] is { Length: > 0 } dye)
            slot.DyeColor = Dye.Color(Call, dye);
    }

    /// <summary>Puts what is in the pocket back into the stock.</summary>
    protected void Empty(Pocket slot)
    {
        if (slot.Equipment is not { } item)
            return;
        slot.Equipment = null;
        Player.Stock.Return(item.EquipmentId, item.Durability);
    }
}
