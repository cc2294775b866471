using Newtonsoft.Json.Linq;
using Tuppets.Rules;
using Tuppets.Server.Calls;
using Tuppets.Server.Storage;

namespace Tuppets.Server.Rewards;

/// <summary>Things that have a present ready from time to time. It is rolled in advance, so that the game can hand it over at once.</summary>
public static class Loot
{
    public static void Renew(Player player, JObject record, JToken template)
    {
        record["next_charge_time"] = player.Call.Now + Renewal.PresentWait((int)template["charge_time"]!, (int)record["times_used"]!);
        record["next_rewards"] = Reward.Roll(player.Call, template["possible_rewards"]);
    }

    /// <summary>Gives what was ready and rolls the next.</summary>
    /// <param name="delaysNext">False: this use makes only the waits after the next one longer.</param>
    public static object Collect(Player player, JObject record, JToken template, bool delaysNext = true)
    {
        Due.Check(player.Call, record["next_charge_time"]);
        Grant(player, record);
        var uses = (int)record["times_used"]! + 1;
        if (delaysNext)
            record["times_used"] = uses;
        Renew(player, record, template);
        record["times_used"] = uses;
        return Answer(record);
    }

    /// <summary>Gives what was rolled. What belongs to an offer counts only while that runs, as in the game.</summary>
    public static void Grant(Player player, JObject record) => Reward.Grant(player, (record["next_rewards"] as JArray)?.Where(reward =>
        (string?)reward["params"]?["multiplier_id"] is not { } offer || offer is "" or "ignoreme" || IsRunning(player, offer)));

    public static object Answer(JObject record) => new JObject
    {
        ["next_charge_time"] = record["next_charge_time"],
        ["next_rewards"] = record["next_rewards"],
        ["times_used"] = record["times_used"],
    };

    /// <summary>What an event building gives at a stage.</summary>
    public static JToken OfStage(JObject template, int stage) =>
        template["upgrade_rewards"]?.FirstOrDefault(row => (int)row["upgrade_stage"]! == stage) ?? throw new Refusal($"{template["_id"]} gives nothing at stage {stage}");

    private static bool IsRunning(Player player, string id) =>
        player.Call.Tables["products"]["reward_multiplier"]!.FirstOrDefault(offer => (string?)offer["_id"] == id) is { } offer
        && RewardOffer.IsRunning(player.Call.Now - (long)offer["start_date"]!, (int)offer["duration"]!, player.Level, (int)offer["min_evolevel"]!, (int)offer["max_evolevel"]!);
}
