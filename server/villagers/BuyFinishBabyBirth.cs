using Tuppets.Server.Payment;

namespace Tuppets.Server.Villagers;

public sealed class BuyFinishBabyBirth : PaidCommand
{
    public required string instance_id;

    protected override double Price => Tables.BuyOption("buy_baby_growth");

    protected override void Deliver() => Villager.Family(Player.Object("buildings", instance_id))["baby_completion_time"] = Call.Now;
}
