using Newtonsoft.Json.Linq;
using Tuppets.Rules;
using Tuppets.Server.Payment;
using Tuppets.Server.Villagers;

namespace Tuppets.Server.Equipment;

public sealed class BuyNextInventorySlot : PaidCommand
{
    public required string slot_id;
    public required string employee_id;

    private JToken Villager => Player.Object("employees", employee_id);

    protected override long Price => Tables.BuyOption("unlock_inventory_slot_" + Prices.NextPocket(Villager["inventory"]!["slots"]!.Count(slot => (bool)slot["locked"]!)));

    protected override void Deliver() => Inventory.Slot((JObject)Villager, slot_id)["locked"] = false;
}
