using Newtonsoft.Json.Linq;
using Tuppets.Server.Payment;

namespace Tuppets.Server.Rewards;

/// <summary>More of a reward that has just been given.</summary>
public sealed class BuyMultiplyReward : PaidCommand
{
    public required string reward_type;
    public required JObject @params;
    public required string multiplier_id;

    private JObject Multiplier => Tables.Row("products.reward_multiplier", multiplier_id);

    protected override double Price => (double)Multiplier["price"]!;

    protected override void Deliver()
    {
        var type = Reward.Types.FirstOrDefault(type => type.Equals(reward_type, StringComparison.OrdinalIgnoreCase)) ?? reward_type;
        for (var copies = (double)Multiplier["factor"]! - 1; copies > 0; copies--)
            Reward.Grant(Player, new JObject { ["type"] = type, ["params"] = @params.DeepClone() });
    }
}
