using Newtonsoft.Json.Linq;
using Tuppets.Server.Storage;

namespace Tuppets.Server.Saved;

/// <summary>
/// Whom the story had promised to a full village used to wait for room, which babies took first. Those who still wait become presents:
/// they come when the player calls them.
/// </summary>
public static class PromisedVillagers
{
    private const string Waiting = "may_spawn_external_tuppets";

    public static void HandOut(Player player)
    {
        if ((int)player.Park[Waiting]! == 0)
            return;
        // The game itself fetches those for whom there is room.
        var room = Math.Max((int)player.Call.Tables.Row("evolution_levels", player.Level.ToString())["population_limit"]! - (int)player.Park["current_population"]!, 0);
        for (; (int)player.Park[Waiting]! > room; player.Park[Waiting] = (int)player.Park[Waiting]! - 1)
        {
            ((JArray)player.User["pending_rewards"]!).Add(new JObject
            {
                ["type"] = "ExtraEmployee",
                ["params"] = new JObject { ["skill_points"] = "0" },
                ["icon"] = "icon_employee",
            });
        }
    }
}
