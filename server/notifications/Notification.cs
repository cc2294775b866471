using Newtonsoft.Json.Linq;
using Tuppets.Server.Storage;

namespace Tuppets.Server.Notifications;

/// <summary>Messages for a player: those for this one alone, and the rows of the table "news", which are for everybody.</summary>
public static class Notification
{
    private const string Own = "notification";
    private const string ReadNews = "read_news";

    public static void Add(Player player, string id, int type, JObject parameters) =>
        player.Documents.Add(Own, id, new JObject { ["_id"] = id, ["type"] = type, ["params"] = parameters });

    public static JArray Waiting(Player player) =>
        [.. player.Call.Tables["news"].Where(news => player.Documents.Find(ReadNews, (string)news["_id"]!) is null), .. player.Documents.All(Own)];

    /// <returns>False when there is no such message.</returns>
    public static bool MarkFetched(Player player, string id)
    {
        if (player.Call.Tables.Find("news", id) is null)
            return player.Documents.Remove(Own, id);
        if (player.Documents.Find(ReadNews, id) is null)
            player.Documents.Add(ReadNews, id, []);
        return true;
    }
}
