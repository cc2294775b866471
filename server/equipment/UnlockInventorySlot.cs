using Tuppets.Server.Calls;

namespace Tuppets.Server.Equipment;

/// <summary>Some things bring a pocket of their own as long as they are worn.</summary>
public sealed class UnlockInventorySlot : PocketCommand
{
    public override object? Run()
    {
        // The game may tell of the pocket before it tells that the bag was put on.
        var isComing = Player.Stock.Entries.Any(entry => entry.Count > 0 && IsBag(entry.ProductId));
        if (Villager.BagPockets >= Villager.Items.Count(item => IsBag(item.EquipmentId)) + (isComing ? 1 : 0))
            throw new Refusal("nothing that the villager wears brings another pocket");
        Slot.Locked = false;
        Villager.BagPockets++;
        return null;
    }

    private bool IsBag(string product) => Tables.Find("products.products", product)?["employee_effects"]?.Any(effect => (string?)effect["type"] == "UnlockSlot") == true;
}
