/*
 * Prices and ends a timed job at an animal before its time is up. Subclasses supply the purchase
 * and hand OnStopped to it as the follow-up; Cancel calls the workers back and then takes the same
 * path, so both hide the panel and refresh the pins.
 */
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Rules;
using Tuppets.Shop;
using Tuppets.Tutorial;
using Tuppets.Villagers;

namespace Tuppets.Animals;

/// <summary>Finishes a job at an animal for crystals, or calls its worker back.</summary>
public abstract class AnimalIngameInfoModule(AnimalWorkingPlace place, IMessageBus messageBus) : AccelerateIngameInfoModule(messageBus)
{
    public override EpochTime? CompletionTime => place.CompletionTime;

    protected AnimalDataProvider Animal => place.Animal;

    public IPrice GetAcceleratePrice()
    {
        var record = Animal.Data;
        // Rebuilt from the option and bonus kept in the record, so the price matches the running
        // job.
        var total = Prices.AnimalDuration(WorkingOption.GetDuration((int)place.GetWorkDuration(), record.WorkingOption), record.WorkBonus);
        var elapsed = Prices.Elapsed(total, CompletionTime?.GetRemainingSeconds());
        return ServiceLocator.Get<IPaymentManager>().GetCompletionPrice(place.Pricing, elapsed, total, (int)WorkingOption.GetFactor(record.WorkingOption));
    }

    public override void Cancel()
    {
        // With no job the comparison with null is false, so this returns, as it does once the time
        // has run out.
        if (!(CompletionTime?.GetRemainingSeconds() > 0))
            return;
        place.CallWorkersBack();
        OnStopped();
    }

    protected void OnStopped()
    {
        MessageBus.Publish(new HideIngameInfoMessage(this, typeof(AccelerateIngameInfo), Owner, true));
        place.UpdateSimulation();
    }
}
