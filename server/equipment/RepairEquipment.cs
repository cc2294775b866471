using Newtonsoft.Json.Linq;
using Tuppets.Rules;
using Tuppets.Server.Calls;
using Tuppets.Server.Payment;
using Tuppets.Server.Villagers;

namespace Tuppets.Server.Equipment;

/// <summary>Mends a worn-out thing on the spot.</summary>
public sealed class RepairEquipment : PaidCommand
{
    public required string employee_id;
    public required string slot_id;

    private JObject Item => Inventory.Slot(Player.Object("employees", employee_id), slot_id)["equipment"] as JObject ?? throw new Refusal("the pocket is empty");

    private JObject Template => Tables.Product((string?)Item["equipment_id"]);

    protected override long Price => Prices.Mending((float)Template["product_value"]!, Tables.Constant("clothes_repair_discount"));

    protected override void Deliver() => Item["durability"] = Template["durability"];
}
