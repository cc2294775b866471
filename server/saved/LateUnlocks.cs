/*
 * Gathers the ids of finished tasks and researches, finds their rows in today's tables and grants
 * the unlocks listed there.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Server.Rewards;
using Tuppets.Server.Storage;
using Tuppets.Server.Tables;

namespace Tuppets.Server.Saved;

/// <summary>Opens what a task or research unlocks today to those who finished it before it did.</summary>
public static class LateUnlocks
{
    public static void Grant(Player player)
    {
        // Records without a finished_time drop out. Both kinds of id share one set.
        var finished = player.Documents.All("story_tasks").SelectMany(GameTables.WithParts).Where(record => (long?)record["finished_time"] != null).Select(record => (string?)record["story_task_id"])
            .Concat(player.User["finished_research"]!.Select(id => (string?)id)).ToHashSet();
        var tables = player.Call.Tables;
        var rewards = tables["story_tasks"]["templates"]!.SelectMany(GameTables.WithParts).Concat(tables["researches"])
            .Where(row => finished.Contains((string?)row["_id"])).SelectMany(row => row["rewards"] as JArray ?? []);
        // Nothing notes what was granted, so each update passes the same unlocks again; the filter
        // keeps other rewards from being repeated.
        Reward.Grant(player, rewards.Where(reward => (string?)reward["type"] == "UnlockObject"));
    }
}
