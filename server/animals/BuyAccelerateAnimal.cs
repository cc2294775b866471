/*
 * Sells the rest of a job's time at an animal. The price follows from the full duration, the time
 * still left and the amount factor of the chosen option. Delivery only moves the end to now; the
 * products, loot or taming come with the command that finishes the job.
 */
using Tuppets.Rules;
using Tuppets.Server.Calls;
using Tuppets.Server.Payment;
using Tuppets.Server.WorkingPlaces;

namespace Tuppets.Server.Animals;

/// <summary>Ends a job at an animal for crystals.</summary>
public abstract class BuyAccelerateAnimal(string job) : PaidCommand
{
    public required string instance_id;

    private Workplace Place => Workplaces.Find(Player, job, instance_id);

    protected override long Price
    {
        get
        {
            var place = Place;
            if (!place.IsReady)
                throw new Refusal("there is nothing to do at the animal");
            // The option's factor changes the length first, then the work bonus is taken into
            // account.
            var total = Prices.AnimalDuration(Work.Length(place.Duration, WorkingOption.DurationFactor(Call, place.Option)), place.State.WorkBonus);
            var times = (int)WorkingOption.AmountFactor(Call, place.Option);
            return Prices.Rest((float)place.Job["completion_price"]!, Due.Rest(Call, place.State.EndTime), total, times);
        }
    }

    protected override void Deliver() => Place.State.EndTime = Call.Now;
}
