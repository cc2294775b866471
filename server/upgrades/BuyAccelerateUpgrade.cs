/*
 * Ends the building of a stage at once for a price that follows from the time left. Delivery moves
 * the end time to now; the stage itself is completed by FinishUpgrade.
 */
using Tuppets.Rules;
using Tuppets.Server.Buildings;
using Tuppets.Server.Calls;
using Tuppets.Server.Payment;

namespace Tuppets.Server.Upgrades;

public sealed class BuyAccelerateUpgrade : PaidCommand
{
    public required string instance_id;
    public required string upgrade_id;

    private Building Target => Building.Of(Player, instance_id);

    private Stage Upgrade => Target.Upgrade(upgrade_id);

    protected override long Price
    {
        get
        {
            var whole = (int)Target.UpgradeTemplate(Player, upgrade_id)["upgrade_duration"]!;
            // When there is no rest to go by, the whole duration is priced.
            return Prices.Hours(Due.Rest(Call, Upgrade.EndTime) ?? whole, Tables.BuyOption("finish_upgrade_base"));
        }
    }

    protected override void Deliver()
    {
        if (!Upgrade.Started)
            throw new Refusal("there is no work to finish");
        Upgrade.EndTime = Call.Now;
        // Story tasks of the type "accel" take their start count from this counter.
        Player.Count("buildings_accelerated");
    }
}
