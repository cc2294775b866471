using Newtonsoft.Json.Linq;
using Tuppets.Rules;
using Tuppets.Server.Buildings;
using Tuppets.Server.Calls;
using Tuppets.Server.Payment;

namespace Tuppets.Server.Upgrades;

public sealed class BuyAccelerateUpgrade : PaidCommand
{
    public required string instance_id;
    public required string upgrade_id;

    private JObject Upgrade => Building.Upgrade(Player.Object("buildings", instance_id), upgrade_id);

    protected override long Price
    {
        get
        {
            var whole = (int)Building.UpgradeTemplate(Player, Player.Object("buildings", instance_id), upgrade_id)["upgrade_duration"]!;
            return Prices.Hours(Due.Rest(Call, Upgrade["completion_time"]) ?? whole, Tables.BuyOption("finish_upgrade_base"));
        }
    }

    protected override void Deliver()
    {
        if (!(bool)Upgrade["started"]!)
            throw new Refusal("there is no work to finish");
        Upgrade["completion_time"] = Call.Now;
        Player.Count("buildings_accelerated");
    }
}
