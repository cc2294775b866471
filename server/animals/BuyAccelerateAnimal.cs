using Tuppets.Server.Calls;
using Tuppets.Server.Jobs;
using Tuppets.Server.Payment;

namespace Tuppets.Server.Animals;

/// <summary>Ends a job at an animal for crystals.</summary>
public abstract class BuyAccelerateAnimal(string job) : PaidCommand
{
    public required string instance_id;

    private Workplace Place => Workplaces.Find(Player, job, instance_id);

    protected override double Price => (double)Place.Job["completion_price"]! * Due.Rest(Call, Place.State["completion_time"], Place.Duration) / Place.Duration;

    protected override void Deliver() => Place.State["completion_time"] = Call.Now;
}
