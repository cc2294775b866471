using Newtonsoft.Json.Linq;
using Tuppets.Server.Buildings;
using Tuppets.Server.Calls;
using Tuppets.Server.Rewards;
using Tuppets.Server.Storage;

namespace Tuppets.Server.Timechallenge;

/// <summary>A player's time challenges. A record keeps its end; the game is told the time that is left.</summary>
public static class Challenge
{
    public const string Table = "time_challenges";
    public const int Running = 0, Failed = 1, Succeeded = 2, Collected = 3;

    /// <summary>Each is played once.</summary>
    public static void Start(Player player, string id)
    {
        var template = player.Call.Tables.Row(Table, id);
        if (Find(player, id) != null)
            return;
        Records(player).Add(new JObject { ["template_id"] = id, ["state"] = Running, ["end_time"] = player.Call.Now + (long)template["duration"]!, ["user_notified"] = false });
        Reward.Grant(player, template["start_rewards"]);
    }

    public static JObject Record(Player player, string id) => Find(player, id) ?? throw new Refusal(id + " has not begun");

    /// <summary>The records as they travel.</summary>
    public static JArray Read(Player player) => [.. Records(player).Select(record =>
    {
        var left = Math.Max(0, (long)record["end_time"]! - player.Call.Now);
        return new JObject
        {
            ["template_id"] = record["template_id"],
            // Not stored yet: a last stage that was finished in time may still be on its way.
            ["state"] = left == 0 && (int)record["state"]! == Running ? Failed : record["state"],
            ["time_left"] = left,
            ["user_notified"] = record["user_notified"],
        };
    })];

    /// <summary>A building's last stage wins its challenge, if it comes in time.</summary>
    public static void OnStageFinished(Player player, Building building)
    {
        var template = building.Template(player);
        if (Find(player, (string?)template["event_id"]) is { } record && (int)record["state"]! == Running
            && building.UpgradeStage >= template["upgrades"]!.Count() && player.Call.Now <= (long)record["end_time"]! + Due.Tolerance)
            record["state"] = Succeeded;
    }

    private static JArray Records(Player player) => (JArray)player.User["time_challenges"]!;

    private static JObject? Find(Player player, string? id) => Records(player).Cast<JObject>().FirstOrDefault(record => (string?)record["template_id"] == id);
}
