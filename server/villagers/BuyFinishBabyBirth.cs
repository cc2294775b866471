/*
 * Ends the wait for an announced baby against payment; BirthBaby must still follow to create the
 * villager.
 */
using Tuppets.Server.Buildings;
using Tuppets.Server.Calls;
using Tuppets.Server.Payment;

namespace Tuppets.Server.Villagers;

public sealed class BuyFinishBabyBirth : PaidCommand
{
    public required string instance_id;

    protected override long Price => Tables.BuyOption("buy_baby_growth");

    protected override void Deliver()
    {
        var family = Building.Of(Player, instance_id).Family;
        if (family.BabyCompletionTime == null)
            throw new Refusal("no baby is on its way");
        // Set to now and not to null, because null means that no baby is expected.
        family.BabyCompletionTime = Call.Now;
    }
}
