using Tuppets.Server.Calls;
using Tuppets.Server.Jobs;
using Tuppets.Server.Payment;

namespace Tuppets.Server.Fields;

public sealed class BuyAccelerateSeed : PaidCommand
{
    public required string instance_id;

    private Workplace Place => Workplaces.Find(Player, "field", instance_id);

    // A slow worker may need longer than the seed's own time; that costs no more.
    protected override double Price
    {
        get
        {
            var place = Place;
            var share = Math.Min(1, Due.Rest(Call, place.State.EndTime, place.Duration) / place.Duration);
            return Math.Max(1, (int)WorkingOption.AmountFactor(Call, place.Option) * share * (double)place.Job["completion_price"]!);
        }
    }

    protected override void Deliver()
    {
        var state = Place.State;
        state.EndTime = Call.Now;
        state.WorkBonus = Math.Max(1, state.WorkBonus);
    }
}
