using Newtonsoft.Json.Linq;
using Tuppets.Server.Rewards;
using Tuppets.Server.Storage;

namespace Tuppets.Server.Buildings;

/// <summary>The tribe's only fire. Early versions of the game let the player throw it away.</summary>
public static class Fire
{
    private const string Campfire = "building_campfire";

    public static void ReplaceLost(Player player)
    {
        if (!Building.All(player).Exists(building => building.BuildingId == Campfire)
            && !player.User["pending_rewards"]!.Any(reward => (string?)reward["params"]?["building_id"] == Campfire))
            Reward.Grant(player, new JObject { ["type"] = "Building", ["params"] = new JObject { ["building_id"] = Campfire } });
    }
}
