/*
 * Repairs the thing in a villager's pocket for a price based on its product value and a discount
 * constant. The product's template also gives the durability that it is set back to.
 */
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

    /// <summary>
    /// Price and Deliver both come through here, so either refuses an empty pocket.
    /// </summary>
    private Item Item => Villager.Of(Player, employee_id).Pocket(slot_id).Equipment ?? throw new Refusal("the pocket is empty");

    private JObject Template => Tables.Product(Item.EquipmentId);

    protected override long Price => Prices.Mending((float)Template["product_value"]!, Tables.Constant("clothes_repair_discount"));

    protected override void Deliver() => Item.Durability = (float)Template["durability"]!;
}
