using Tuppets.Server.Calls;
using Tuppets.Server.Jobs;
using Tuppets.Server.Payment;

namespace Tuppets.Server.Fields;

public sealed class BuyAccelerateSeed : PaidCommand
{
    public required string instance_id;

    private Workplace Place => Workplaces.Find(Player, "field", instance_id);

    protected override double Price => (double)Place.Job["completion_price"]! * Due.Rest(Call, Place.State["completion_time"], Place.Duration) / Place.Duration;

    protected override void Deliver() => Place.State["completion_time"] = Call.Now;
}
