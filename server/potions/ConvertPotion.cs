using Newtonsoft.Json.Linq;
using Tuppets.Rules;
using Tuppets.Server.Calls;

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
        if (Tables.Product(product_id)["potion_effects"]?.Any(effect => (effect["valid_targets"] ?? new JArray()).Any(type => (string?)type == target_type)) != true)
            throw new Refusal($"{product_id} does nothing to a {target_type}");
        var timeKey = target_type == Production ? "completion_time" : "quarry_completion_delta_time";
        var takers = Targets().Where(target => target[timeKey] is { Type: JTokenType.Integer } && !PotionsOf(target).Any(id => Potion.Exclude(Call, (string)id!, product_id)))
            .OrderBy(target => PotionsOf(target).Count(id => (string?)id == product_id)).ToList();
        // What has ended while the batch was on its way still takes it, when nothing else does.
        var target = takers.Find(target => (long)target[timeKey]! > Call.Now) ?? takers.FindLast(target => (long)target[timeKey]! > Call.Now - Due.Tolerance)
            ?? throw new Refusal("no work there takes " + product_id);
        Player.Stock.Take(product_id, 1);
        target["potion_ids"] = new JArray(PotionsOf(target).ToList()) { product_id };

        foreach (var effect in Potion.Effects(Call, product_id, "timeskip"))
            target[timeKey] = Call.Now + Hastened(effect, Math.Max(0, (long)target[timeKey]! - Call.Now));
        if (target_type == Production)
        {
            foreach (var effect in Potion.Effects(Call, product_id, "output"))
                target["quantity"] = Enlarged(effect, (int)target["quantity"]!);
        }
        return null;
    }

    private IEnumerable<JToken> Targets() => target_type == Production
        ? Player.Object("buildings", instance_id)["production_slots"] ?? new JArray()
        : [Player.Object("material_suppliers", instance_id)];

    private static IEnumerable<JToken> PotionsOf(JToken target) => target["potion_ids"] as JArray ?? [];

    private static bool IsShare(JToken effect) => (string?)effect["mode"] != "absolute";

    private static long Hastened(JToken effect, long rest) => rest - Magic.Hasten(rest, (float)effect["amount"]!, IsShare(effect));

    private static int Enlarged(JToken effect, int quantity) => quantity + Magic.Enlarge(quantity, (float)effect["amount"]!, IsShare(effect));
}
