using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;

namespace Tuppets.Server.Highscores;

/// <summary>In each contest the tribes of the player's level, and the neighbours, with the player's own among them.</summary>
public sealed class GetUserHighscores : Method
{
    private const int SameLevel = 0, Neighbours = 1;

    public JObject Answer()
    {
        var own = new Tribe(Player.Name ?? "[login]", Player.Level, Points.Of(Player));
        Tribe[] equals = [.. Known("rivals").Select(BringToLevel), own, .. OfSameLevel()];
        Tribe[] neighbours = [.. Known("neighbours"), own];
        return new JObject
        {
            ["next_update"] = Call.Now + (long)Tables["server_rules"]["highscores"]!["refresh_seconds"]!,
            ["highscores"] = new JArray(Enumerable.Range(0, own.Points.Length).SelectMany(contest =>
                new[] { Rank(equals, own, contest, SameLevel), Rank(neighbours, own, contest, Neighbours) })),
        };
    }

    private IEnumerable<Tribe> Known(string kind) => Tables["highscores"][kind]!
        .Select(tribe => new Tribe((string)tribe["login"]!, (int)tribe["evolevel"]!, tribe["points"]!.ToObject<int[]>()!));

    // These grow with the player, in each contest as fast as players do.
    private Tribe BringToLevel(Tribe rival)
    {
        var growth = Tables["highscores"]["growth"]!;
        return new Tribe(rival.Name, Player.Level, [.. rival.Points.Select((points, contest) =>
            (int)Math.Ceiling(points * Math.Pow((double)Player.Level / rival.Level, (double)growth[contest]!)))]);
    }

    // Whoever has no name yet is nobody that others could know.
    private IEnumerable<Tribe> OfSameLevel() => Call.Database.Rows(
        "SELECT players.id, name FROM players JOIN documents ON player = players.id AND kind = 'user' WHERE name IS NOT NULL AND players.id <> $1 AND json_extract(text, '$.evolevel') = $2",
        Player.Id, Player.Level).Select(row => new Tribe(row[1]!, Player.Level, Points.Of(Call.Open(row[0]!))));

    private JObject Rank(IEnumerable<Tribe> tribes, Tribe own, int contest, int filter)
    {
        // The ranking that the player saw last.
        var before = Player.Notes($"ranks_{contest}_{filter}");
        var rows = tribes.OrderByDescending(tribe => tribe.Points[contest]).Select((tribe, place) =>
        {
            var (rank, name) = (place + 1, tribe == own ? "" : tribe.Name);
            var change = (int?)before[name] - rank ?? 0;
            before[name] = rank;
            return new JObject { ["rank"] = rank, ["rank_diff"] = change, ["login"] = tribe.Name, ["evolevel"] = tribe.Level, ["points"] = tribe.Points[contest] };
        });
        return new JObject { ["type"] = contest, ["filter"] = filter, ["user"] = new JArray(rows) };
    }

    /// <param name="Points">In the order of the contests.</param>
    private sealed record Tribe(string Name, int Level, int[] Points);
}
