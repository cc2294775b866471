using Newtonsoft.Json.Linq;
using Tuppets.Rules;
using Tuppets.Server.Calls;
using Tuppets.Server.Gifts;
using Tuppets.Server.Payment;
using Tuppets.Server.Timechallenge;
using Tuppets.Server.Villagers;

namespace Tuppets.Server.Park;

/// <summary>
/// The game has let time pass in its park, and so does the server, by the same rules. The answer brings what only the server decides.
/// </summary>
public sealed class UpdateParkSimulation : Command
{
    public required long absent_seconds;
    public Dictionary<string, string[]> respawns = [];

    public override object Run()
    {
        // Steps that were sent late follow each other closely, so one may be a little longer than the time between them.
        var last = (long)Player.Park["last_sim_update"]!;
        var absent = (int)Math.Max(0, Math.Min(absent_seconds, Math.Min(Call.Now - last + Due.Tolerance, TimeStep.Longest)));
        // What is beyond the longest absence is forgiven.
        Player.Park["last_sim_update"] = Call.Now - last > TimeStep.Longest ? Call.Now : last + absent;
        if (absent >= TimeStep.Shortest)
            Advance(absent);
        // The game does so after every step, however short, and may hand out at once what the dead have left.
        Villager.BuryTheDead(Player);

        var reply = new JObject
        {
            ["gifts_info"] = DailyGift.Next(Player),
            ["pending_payments"] = new JArray(Player.Documents.All(FetchPayedPremium.Pending)),
            ["time_challenges"] = Challenge.Read(Player)
        };
        if (Babies.Next(Player) is { } baby)
            reply["baby_info"] = baby;
        return reply;
    }

    private void Advance(int absent)
    {
        var (seconds, minutes) = (TimeStep.Seconds(absent), TimeStep.Minutes(absent));
        new Respawns(Player).Advance(absent, respawns);
        Player.AddEnergy(minutes * Tables.Constant("energy_gain_per_minute"));
        if (Player.Has("feature_food"))
            Player.Stock.Spoil(seconds);
        Animals.Animal.Advance(Player, minutes);
        Villager.GrowOlder(Player, seconds);
    }
}
