/*
 * Opens an extension of the park once its gate has been charged by ChargeBuildingWithEnergy. After
 * the checks it takes the cost, records the extension as unlocked and adds the land's contents to
 * the player's lists. The answer is those contents, with their new ids.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Server.Buildings;
using Tuppets.Server.Calls;
using Tuppets.Server.Park;
using Tuppets.Server.Storage;

namespace Tuppets.Server.Extension;

/// <summary>Opens new land with all that stands there.</summary>
public sealed class ExtendPark : Command
{
    /// <summary>
    /// Only these lists of the contents are added to the park; anything else in them is just part
    /// of the answer.
    /// </summary>
    private static readonly string[] Lists = ["buildings", "material_suppliers", "animals"];

    public required string extension_id;

    public override object Run()
    {
        var land = Tables.Row("extensions", extension_id);
        var unlocked = (JArray)Player.Park["unlocked_extensions"]!;
        // Null when no building leads to this extension, which is refused below like an uncharged
        // gate.
        var gate = Building.All(Player).Find(building => building.ExtensionId == extension_id);
        if (unlocked.Any(id => (string?)id == extension_id))
            throw new Refusal(extension_id + " is open already");
        if (gate == null || !gate.Charged)
            throw new Refusal($"the way to {extension_id} isn't charged");
        if ((int)land["evo_level"]! > Player.Level)
            throw new Refusal($"{extension_id} needs level {land["evo_level"]}");

        Player.Stock.Take(land["cost"]!, "product_id", "quantity");
        unlocked.Add(extension_id);
        new Respawns(Player).AddCountdowns();
        Player.Count("zoo_extensions");

        // The renewed contents serve both for adding and for the answer, so the game learns the
        // ids made here.
        var contents = Ids.Renewed(Tables.Row("extension_contents", extension_id), Call.Settings.NewId);
        // A list that the contents lack counts as empty.
        foreach (var list in Lists)
            ParkRecord.AddObjects(Player, list, contents[list] as JArray ?? []);
        return contents;
    }
}
