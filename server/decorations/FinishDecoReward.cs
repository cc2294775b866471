using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;
using Tuppets.Server.Payment;

namespace Tuppets.Server.Decorations;

public sealed class FinishDecoReward : PaidCommand
{
    public required string instance_id;

    private JObject Decoration => Player.Object("decoration", instance_id);

    protected override double Price => Math.Ceiling(Due.Rest(Call, Decoration["next_charge_time"], 0) / 3600) * Tables.BuyOption("finish_deco_reward_base");

    protected override void Deliver() => Decoration["next_charge_time"] = Call.Now;
}
