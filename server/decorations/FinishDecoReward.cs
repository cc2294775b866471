/*
 * Makes a decoration's next charge due now, for a price based on the time left and a base option.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Rules;
using Tuppets.Server.Calls;
using Tuppets.Server.Payment;

namespace Tuppets.Server.Decorations;

public sealed class FinishDecoReward : PaidCommand
{
    public required string instance_id;

    private JObject Decoration => Player.Object("decoration", instance_id);

    /// <summary>
    /// When Due.Rest gives null, the price is worked out for a rest of 0.
    /// </summary>
    protected override long Price => Prices.Hours(Due.Rest(Call, Decoration["next_charge_time"]) ?? 0, Tables.BuyOption("finish_deco_reward_base"));

    protected override void Deliver() => Decoration["next_charge_time"] = Call.Now;
}
