using Newtonsoft.Json.Linq;
using Tuppets.Rules;
using Tuppets.Server.Calls;
using Tuppets.Server.Jobs;
using Tuppets.Server.Payment;

namespace Tuppets.Server.Construction;

public sealed class BuyFinishConstruction : PaidCommand
{
    public required string instance_id;

    private JObject Site => Player.Object("constructions", instance_id);

    protected override long Price
    {
        get
        {
            var plan = Tables.Row("prototypes.constructions", (string?)Site["construction_plan_id"]);
            return Prices.Rest((float)plan["completion_price"]!, Due.Rest(Call, Site["work_finished_time"]), (int)plan["construction_time"]!, 1);
        }
    }

    protected override void Deliver()
    {
        if (!Workplaces.Find(Player, "construction", instance_id).IsReady)
            throw new Refusal("materials are missing");
        Site["work_finished_time"] = Call.Now;
        foreach (var resource in Site["resources"]!)
            resource["processed"] = resource["count"];
        Player.Count("buildings_accelerated");
    }
}
