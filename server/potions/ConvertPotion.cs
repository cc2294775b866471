/*
 * Applies one potion to a production slot of a building or to a supplier. Run checks that the
 * potion suits the target type, picks the piece of work that takes it, and only then removes the
 * potion from the stock and notes it on the work. Its timeskip effects move the end time, and its
 * output effects raise a slot's quantity.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Rules;
using Tuppets.Server.Buildings;
using Tuppets.Server.Calls;
using Tuppets.Server.Suppliers;
using Tuppets.Server.WorkingPlaces;

namespace Tuppets.Server.Potions;

/// <summary>Pours a potion over work that is under way: it ends sooner or yields more.</summary>
public sealed class ConvertPotion : Command
{
    private const string Production = "production";

    public required string product_id;
    public required string instance_id;
    public required string target_type;

    public override object? Run()
    {
        // A product without potion_effects makes the chain null, and comparing with true refuses
        // that too.
        if (Tables.Product(product_id)["potion_effects"]?.Any(effect => (effect["valid_targets"] ?? new JArray()).Any(type => (string?)type == target_type)) != true)
            throw new Refusal($"{product_id} does nothing to a {target_type}");
        // Work that holds a potion of a shared group drops out. Those with the fewest of this
        // potion come first, so repeated potions spread over the slots.
        var takers = Targets().Where(target => target.EndTime != null && !target.PotionIds.Any(id => Potion.Exclude(Call, id, product_id)))
            .OrderBy(target => target.PotionIds.Count(id => id == product_id)).ToList();
        // What has ended while the batch was on its way still takes it, when nothing else does.
        var target = takers.Find(target => target.EndTime > Call.Now) ?? takers.FindLast(target => target.EndTime > Call.Now - Due.Tolerance)
            ?? throw new Refusal("no work there takes " + product_id);
        Player.Stock.Take(product_id, 1);
        target.PotionIds = [.. target.PotionIds, product_id];

        // Each effect shortens what the one before it left: with 600 seconds to go and 150 taken
        // off, the work ends 450 from now. Work already past its end counts as 0 seconds, not as
        // negative time.
        foreach (var effect in Potion.Effects(Call, product_id, "timeskip"))
            target.EndTime = Call.Now + Hastened(effect, Math.Max(0, target.EndTime!.Value - Call.Now));
        // A target that isn't a WorkSlot has no quantity to raise here, so output effects are
        // passed over.
        if (target is WorkSlot slot)
        {
            foreach (var effect in Potion.Effects(Call, product_id, "output"))
                slot.Quantity = Enlarged(effect, slot.Quantity);
        }
        return null;
    }

    private IEnumerable<WorkRecord> Targets() =>
        target_type == Production ? Building.Of(Player, instance_id).Slots(WorkSlot.Production) : [Supplier.Of(Player, instance_id)];

    /// <summary>
    /// Any mode but absolute, a missing one included, makes the amount a share.
    /// </summary>
    private static bool IsShare(JToken effect) => (string?)effect["mode"] != "absolute";

    private static long Hastened(JToken effect, long rest) => rest - Magic.Hasten(rest, (float)effect["amount"]!, IsShare(effect));

    private static int Enlarged(JToken effect, int quantity) => quantity + Magic.Enlarge(quantity, (float)effect["amount"]!, IsShare(effect));
}
