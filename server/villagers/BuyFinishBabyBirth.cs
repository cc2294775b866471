using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;
using Tuppets.Server.Payment;

namespace Tuppets.Server.Villagers;

public sealed class BuyFinishBabyBirth : PaidCommand
{
    public required string instance_id;

    protected override long Price => Tables.BuyOption("buy_baby_growth");

    protected override void Deliver()
    {
        var family = Villager.Family(Player.Object("buildings", instance_id));
        if (family["baby_completion_time"] is not { Type: JTokenType.Integer })
            throw new Refusal("no baby is on its way");
        family["baby_completion_time"] = Call.Now;
    }
}
