using Newtonsoft.Json.Linq;
using Tuppets.Server.Rewards;
using Tuppets.Server.Storage;

namespace Tuppets.Server.Gifts;

/// <summary>One present for each day on which the player plays, in the order of the table; a missed day loses nothing.</summary>
public static class DailyGift
{
    /// <summary>Gives today's present, once, and tells its id.</summary>
    public static JArray Next(Player player)
    {
        var notes = player.Notes("gifts");
        var today = player.Call.Now / (24 * 60 * 60);
        if ((long?)notes["day"] == today)
            return [];

        var gifts = player.Call.Tables["gifts"]["daily"]!.OrderBy(gift => (int)gift["day"]!).ToList();
        var given = (int?)notes["given"] ?? 0;
        var gift = gifts[given % gifts.Count];
        (notes["day"], notes["given"]) = (today, given + 1);
        Reward.Grant(player, gift["rewards"]);
        return [gift["_id"]!];
    }
}
