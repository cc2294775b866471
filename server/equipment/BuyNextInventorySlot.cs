using Newtonsoft.Json.Linq;
using Tuppets.Server.Payment;
using Tuppets.Server.Villagers;

namespace Tuppets.Server.Equipment;

public sealed class BuyNextInventorySlot : PaidCommand
{
    // A villager begins with three closed pockets; the fewer are left, the more the next one costs.
    private const int Pockets = 4;

    public required string slot_id;
    public required string employee_id;

    private JToken Villager => Player.Object("employees", employee_id);

    protected override double Price => Tables.BuyOption("unlock_inventory_slot_" + (Pockets - Villager["inventory"]!["slots"]!.Count(slot => (bool)slot["locked"]!)));

    protected override void Deliver() => Inventory.Slot((JObject)Villager, slot_id)["locked"] = false;
}
