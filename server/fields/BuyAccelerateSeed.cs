/*
 * Sells the rest of a seed's growing time. The price follows from the time still left, and
 * delivery moves the end of the work to this moment.
 */
using Tuppets.Rules;
using Tuppets.Server.Calls;
using Tuppets.Server.Payment;
using Tuppets.Server.WorkingPlaces;

namespace Tuppets.Server.Fields;

public sealed class BuyAccelerateSeed : PaidCommand
{
    public required string instance_id;

    private Workplace Place => Workplaces.Find(Player, "field", instance_id);

    protected override long Price
    {
        get
        {
            // Place searches anew at each use, so one result is kept for the whole sum.
            var place = Place;
            var times = (int)WorkingOption.AmountFactor(Call, place.Option);
            return Math.Max(1, Prices.Rest((float)place.Job["completion_price"]!, Due.Rest(Call, place.State.EndTime), place.Duration, times));
        }
    }

    protected override void Deliver()
    {
        var state = Place.State;
        state.EndTime = Call.Now;
        // A bonus below 1 is lifted to 1; a higher one stays.
        state.WorkBonus = Math.Max(1, state.WorkBonus);
    }
}
