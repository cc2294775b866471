using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;
using Tuppets.Server.Payment;

namespace Tuppets.Server.Rewards;

/// <summary>More of a reward that has just been given.</summary>
public sealed class BuyMultiplyReward : PaidCommand
{
    // The question stays on the screen until it is answered, also when the offer has ended meanwhile.
    private const int LongestQuestion = 24 * 60 * 60;

    private static readonly string[] WithRewards = ["prototypes", "products", "researches", "story_tasks", "gifts"];

    public required string reward_type;
    public required JObject @params;
    public required string multiplier_id;

    private JObject Multiplier => Tables.Row("products.reward_multiplier", multiplier_id);

    protected override long Price => (long)Multiplier["price"]!;

    protected override void Deliver()
    {
        var passed = Call.Now - (long)Multiplier["start_date"]!;
        if (passed < -Due.Tolerance || passed > (long)Multiplier["duration"]! + LongestQuestion)
            throw new Refusal($"{multiplier_id} isn't on offer now");
        // The quest that brought the reward may have brought the next level too.
        if (Player.Level < (int)Multiplier["min_evolevel"]! || Player.Level > (int)Multiplier["max_evolevel"]! + 1)
            throw new Refusal($"{multiplier_id} isn't on offer at level {Player.Level}");
        var offered = WithRewards.SelectMany(table => ((JContainer)Tables[table]).Descendants()).OfType<JObject>().FirstOrDefault(IsOffered)
            ?? throw new Refusal($"{multiplier_id} multiplies no such reward");
        for (var copies = (double)Multiplier["factor"]! - 1; copies > 0; copies--)
            Reward.Grant(Player, new JObject { ["type"] = offered["type"], ["params"] = @params.DeepClone() });
    }

    // The game takes the offer's id out of the reward before it sends it, and writes the type in small letters.
    private bool IsOffered(JObject reward) =>
        reward["params"] is JObject offered && (string?)offered["multiplier_id"] == multiplier_id && reward_type.Equals((string?)reward["type"], StringComparison.OrdinalIgnoreCase)
        && offered.Properties().All(value => value.Name == "multiplier_id" || (string?)value.Value == (string?)@params[value.Name]);
}
