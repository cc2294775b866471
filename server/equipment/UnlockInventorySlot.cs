using Tuppets.Server.Calls;

namespace Tuppets.Server.Equipment;

/// <summary>Some things bring a pocket of their own as long as they are worn.</summary>
public sealed class UnlockInventorySlot : PocketCommand
{
    public override object? Run()
    {
        var worn = Villager["inventory"]!["slots"]!.Select(slot => (string?)slot["equipment"]?.SelectToken("equipment_id")).Where(id => id != null);
        if (!worn.Any(id => Tables.Product(id)["employee_effects"]?.Any(effect => (string?)effect["type"] == "UnlockSlot") == true))
            throw new Refusal("nothing that the villager wears brings a pocket");
        Slot["locked"] = false;
        return null;
    }
}
