using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;

namespace Tuppets.Server.Highscores;

/// <summary>The neighbours' tribes with the player's own among them.</summary>
public sealed class GetUserHighscores : Method
{
    private const int SameLevel = 0;

    public JObject Answer()
    {
        var points = Points.Of(Player);
        var equals = OfSameLevel().ToList();
        var lists = (JObject)Tables["highscores"].DeepClone();
        lists["next_update"] = Call.Now + (long)Tables["server_rules"]["highscores"]!["refresh_seconds"]!;
        foreach (var list in lists["highscores"]!)
        {
            if ((int)list["filter"]! == SameLevel)
                BringToLevel(list["user"]!);
            var own = Row(Player.Name ?? "[login]", points[(int)list["type"]!]);
            var others = (int)list["filter"]! == SameLevel ? equals.Select(player => Row(player.Name, player.Points[(int)list["type"]!])) : [];
            var ranked = list["user"]!.Append(own).Concat(others).OrderByDescending(user => (int)user["points"]!).ToList();
            for (var i = 0; i < ranked.Count; i++)
                ranked[i]["rank"] = i + 1;
            NoteChanges($"ranks_{list["type"]}_{list["filter"]}", ranked, own);
            list["user"] = new JArray(ranked);
        }
        return lists;
    }

    private JObject Row(string name, int points) => new() { ["rank_diff"] = 0, ["login"] = name, ["evolevel"] = Player.Level, ["points"] = points };

    // Whoever has no name yet is nobody that others could know.
    private IEnumerable<(string Name, int[] Points)> OfSameLevel() => Call.Database.Rows(
        "SELECT players.id, name FROM players JOIN documents ON player = players.id AND kind = 'user' WHERE name IS NOT NULL AND players.id <> $1 AND json_extract(text, '$.evolevel') = $2",
        Player.Id, Player.Level).Select(row => (row[1]!, Points.Of(Call.Open(row[0]!))));

    // The table's points are those of its highest level, and grow with the square of it.
    private void BringToLevel(JToken tribes)
    {
        var share = (double)Player.Level / (tribes.Max(tribe => (int?)tribe["evolevel"]) ?? 1);
        foreach (var tribe in tribes)
            (tribe["evolevel"], tribe["points"]) = (Player.Level, (int)Math.Ceiling((int)tribe["points"]! * share * share));
    }

    // Against the ranking that the player saw last.
    private void NoteChanges(string note, List<JToken> ranked, JToken own)
    {
        if (Player.Documents.Find("server_notes", note) is not { } before)
            Player.Documents.Add("server_notes", note, before = []);
        foreach (var user in ranked)
        {
            var name = user == own ? "" : (string)user["login"]!;
            user["rank_diff"] = (int?)before[name] - (int)user["rank"]! ?? 0;
            before[name] = user["rank"];
        }
    }
}
