using Newtonsoft.Json.Linq;
using Tuppets.Rules;
using Tuppets.Server.Storage;
using Tuppets.Server.Suppliers;

namespace Tuppets.Server.Park;

/// <summary>Lets bushes, trees and rocks grow back. How many is a matter of time; the game chooses which.</summary>
public sealed class Respawns(Player player)
{
    private JObject Remaining => (JObject)player.Park["material_supplier_respawn_remainings"]!;

    public void Advance(int absent, IReadOnlyDictionary<string, string[]> chosen)
    {
        var rules = Rules().ToDictionary(rule => (string)rule["material_supplier_id"]!);
        foreach (var countdown in Remaining.Properties())
        {
            var rule = rules.GetValueOrDefault(countdown.Name);
            var (left, times) = Renewal.Respawn((int)countdown.Value["remaining"]!, absent, (int?)rule?["charge_time"] ?? 0);
            if (times > 0)
                Refill(countdown.Name, chosen.GetValueOrDefault(countdown.Name, []), times, (int)rule!["outside"]! + (int)rule["respawn_limit"]!);
            countdown.Value["remaining"] = left;
        }
    }

    /// <summary>New land brings its own rules; what grows there for the first time starts its countdown.</summary>
    public void AddCountdowns()
    {
        foreach (var rule in Rules())
        {
            var supplier = (string)rule["material_supplier_id"]!;
            if (Remaining[supplier] == null)
                Remaining[supplier] = new JObject { ["remaining"] = rule["charge_time"] };
        }
    }

    // Those of the player's last land count for the whole park.
    private IEnumerable<JToken> Rules() => player.Call.Tables["extensions"].OrderBy(land => (int)land["evo_level"]!)
        .Last(land => player.Park["unlocked_extensions"]!.Any(id => (string?)id == (string?)land["_id"]))["respawn_infos"]!;

    private void Refill(string template, string[] chosen, int most, int limit)
    {
        var all = Supplier.Where(player, supplier => supplier.MaterialSupplierId == template);
        var free = Math.Min(most, limit - all.Count(supplier => supplier.QuarriesLeft > 0));
        var quarries = (int)player.Call.Tables.Row("prototypes.materialSuppliers", template)["quarry_amount"]!;
        foreach (var supplier in all.Where(supplier => supplier.QuarriesLeft == 0 && chosen.Contains(supplier.Id)).Take(Math.Max(free, 0)))
            supplier.QuarriesLeft = quarries;
    }
}
