using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;

namespace Tuppets.Server.Highscores;

/// <summary>The neighbours' tribes with the player's own among them.</summary>
public sealed class GetUserHighscores : Method
{
    public JObject Answer()
    {
        var points = Points.Of(Player);
        var lists = (JObject)Tables["highscores"].DeepClone();
        lists["next_update"] = Call.Now + (long)Tables["server_rules"]["highscores"]!["refresh_seconds"]!;
        foreach (var list in lists["highscores"]!)
        {
            var own = new JObject
            {
                ["rank_diff"] = 0,
                ["login"] = Player.Name ?? "[login]",
                ["evolevel"] = Player.Level,
                ["points"] = points[(int)list["type"]!],
            };
            var ranked = list["user"]!.Append(own).OrderByDescending(user => (int)user["points"]!).ToList();
            for (var i = 0; i < ranked.Count; i++)
                ranked[i]["rank"] = i + 1;
            list["user"] = new JArray(ranked);
        }
        return lists;
    }
}
