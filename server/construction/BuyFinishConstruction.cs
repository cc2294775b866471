/*
 * Finishes a construction at once, for a price worked out from the plan's completion price, its
 * construction time and the time left. The site then ends now and shows its materials as being
 * used.
 */
using Tuppets.Rules;
using Tuppets.Server.Calls;
using Tuppets.Server.Payment;
using Tuppets.Server.WorkingPlaces;

namespace Tuppets.Server.Construction;

public sealed class BuyFinishConstruction : PaidCommand
{
    public required string instance_id;

    private Site Site => Site.Of(Player, instance_id);

    protected override long Price
    {
        get
        {
            var plan = Tables.Row("prototypes.constructions", Site.ConstructionPlanId);
            return Prices.Rest((float)plan["completion_price"]!, Due.Rest(Call, Site.EndTime), (int)plan["construction_time"]!, 1);
        }
    }

    protected override void Deliver()
    {
        // Checked before the site is changed, so a refusal leaves its end time and materials
        // alone.
        if (!Workplaces.Find(Player, "construction", instance_id).IsReady)
            throw new Refusal("materials are missing");
        Site.EndTime = Call.Now;
        Site.Process(working: true);
        Player.Count("buildings_accelerated");
    }
}
