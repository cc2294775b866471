/*
 * Sells one more place in a chamber of the cave, for decorations or for buildings. Price is
 * reckoned from the chamber's present maximum and Deliver raises that maximum by one, so a price
 * read after delivery is that of the next place.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Rules;
using Tuppets.Server.Calls;
using Tuppets.Server.Payment;

namespace Tuppets.Server.Cave;

public sealed class BuyContainerChamberSlot : PaidCommand
{
    public required string container_instance_id;
    public required string chamber_id;

    private JObject Chamber => Chambers.Of(Player, container_instance_id).FirstOrDefault(chamber => (string?)chamber["chamber_id"] == chamber_id)
        ?? throw new Refusal("the cave has no " + chamber_id);

    /// <summary>
    /// The presence of deco_slots_max decides, not the chamber's type. The word is the start of the
    /// keys used below, as in deco_slots_max and deco_slot_price.
    /// </summary>
    private string Kind => Chamber["deco_slots_max"] != null ? "deco" : "building";

    protected override long Price
    {
        get
        {
            var template = Chambers.Templates(Player, Player.Object("containers", container_instance_id)).First(chamber => (string?)chamber["chamber_id"] == chamber_id);
            return Prices.ChamberPlace((float)template[Kind + "_slot_price"]!, (int)Chamber[Kind + "_slots_max"]!, (int)template[Kind + "_slots_free"]!);
        }
    }

    protected override void Deliver() => Chamber[Kind + "_slots_max"] = (int)Chamber[Kind + "_slots_max"]! + 1;
}
