/*
 * Merges the new_player template into the user, park, villager and building records, adding what
 * is missing and keeping what is there. Records change in place, and the caller saves them.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Server.Buildings;
using Tuppets.Server.Park;
using Tuppets.Server.Storage;

namespace Tuppets.Server.Saved;

/// <summary>Gives older records the members that a new player's have today, as those begin.</summary>
public static class NewFields
{
    public static void FillIn(Player player)
    {
        var start = player.Call.Tables["new_player"];
        // Story tasks are documents of their own and mustn't enter the user record.
        FillIn(player.User, Without((JObject)start["user"]!, ["story_tasks"]));
        FillIn(player.Park, Without((JObject)start["park"]!, ParkRecord.Lists));
        new Respawns(player).AddCountdowns();

        // Villagers are all alike in that; of the rest only what everybody begins with has members of its own.
        var villager = (JObject)start["park"]!["employees"]![0]!;
        // Each villager gets fresh ids, or all would share the template's.
        foreach (var old in player.Documents.Where("employees", record => Lacks(record, villager)))
            FillIn(old, Ids.Renewed(villager, player.Call.Settings.NewId));
        foreach (var first in start["park"]!["buildings"]!.Cast<JObject>())
        {
            foreach (var old in player.Documents.Where("buildings", record => (string?)record["building_id"] == (string?)first["building_id"] && Lacks(record, first)))
                FillIn(old, Ids.Renewed(first, player.Call.Settings.NewId));
        }
        foreach (var building in Building.Where(player, building => building.IsOutdated(player)))
            building.Refit(player);
    }

    /// <summary>
    /// A record {a: 1} with the model {a: 5, b: 2} becomes {a: 1, b: 2}. An explicit JSON null
    /// counts as present, and lists aren't merged.
    /// </summary>
    public static void FillIn(JObject record, JObject model)
    {
        foreach (var (name, value) in model)
        {
            if (record[name] is null)
                record[name] = value!.DeepClone();
            else if (record[name] is JObject part && value is JObject whole)
                FillIn(part, whole);
        }
    }

    /// <summary>
    /// Must test just as FillIn fills, or records would be missed.
    /// </summary>
    private static bool Lacks(JObject record, JObject model) => model.Properties().Any(member =>
        record[member.Name] is null || (record[member.Name] is JObject part && member.Value is JObject whole && Lacks(part, whole)));

    /// <summary>
    /// Json.NET clones properties that already have a parent, so the table stays whole.
    /// </summary>
    private static JObject Without(JObject record, string[] members) => new(record.Properties().Where(member => !members.Contains(member.Name)));
}
