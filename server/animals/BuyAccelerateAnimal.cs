using Tuppets.Server.Calls;
using Tuppets.Server.Jobs;
using Tuppets.Server.Payment;

namespace Tuppets.Server.Animals;

/// <summary>Ends a job at an animal for crystals.</summary>
public abstract class BuyAccelerateAnimal(string job) : PaidCommand
{
    public required string instance_id;

    private Workplace Place => Workplaces.Find(Player, job, instance_id);

    protected override double Price
    {
        get
        {
            var place = Place;
            if (!place.IsReady)
                throw new Refusal("there is nothing to do at the animal");
            var whole = place.Duration * WorkingOption.DurationFactor(Call, place.Option);
            return (double)place.Job["completion_price"]! * Math.Truncate(WorkingOption.AmountFactor(Call, place.Option)) * Due.Rest(Call, place.State.EndTime, whole) / whole;
        }
    }

    protected override void Deliver() => Place.State.EndTime = Call.Now;
}
