/*
 * Runs the collecting job of a penned animal, with hunger as its gate. While HungerValue is above
 * zero the job is refused and the player is told why; AnimalDataProvider works the value down in
 * the simulation. Once the job is finished, Collect runs a command that sets the hunger back to
 * full, and the wait begins again.
 */
using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.Shop;
using Tuppets.Tutorial;
using Tuppets.View;
using Tuppets.Villagers;

namespace Tuppets.Animals;

public class AnimalHasJobType : HasJobResultType
{
    /// <summary>
    /// One shared instance: HasJob returns it and VisualizeCause recognises it by comparison.
    /// </summary>
    public static HasJobResultType NotCollectableYet { get; } = Add();
}

/// <summary>The job of feeding an animal in its pen and taking its eggs, milk or wool.</summary>
public class AnimalCollectModule(AnimalDataProvider animal, VOCollectInfo info, IMessageBus messageBus)
    : AnimalYieldPlace(animal, AnimalJob.Collect, JobPins.FinishPin("icon_finish_3")), IEntityClickedModule
{
    private static readonly Color _red = new(240, 72, 56);

    /// <summary>Its enclosure is in the player's hand.</summary>
    public bool isBeingMovedInEnclosure { get; set; }

    /// <summary>When its hunger last fell, by the server's clock. None before the first step that it has seen.</summary>
    public DateTime? LastSimUpdate { get; private set; }

    public override IWorkingPlaceTemplate WorkingPlaceTemplate => info;

    public override WorkingPlaceType WorkingPlaceType => WorkingPlaceType.ANIMAL_COLLECT;

    public override IAccelerateable Pricing => info;

    public bool AvoidContextMenuWhenHandled => true;

    public Type? ContextMenu => null;

    /// <summary>
    /// No worker is called while the animal is hungry or its pen is being carried about.
    /// </summary>
    protected override bool NeedsWorker => !IsHungry && !isBeingMovedInEnclosure;

    /// <summary>
    /// Zero means ready. An animal that has just entered a pen starts at zero, so it can give its
    /// first product without a wait.
    /// </summary>
    private bool IsHungry => Animal.Data.HungerValue > 0;

    public override float GetWorkDuration() => info.Duration;

    public override float GetDurabilityLossUnits() => info.DurabilityLossUnits;

    /// <summary>
    /// Looks at hunger alone; the activity types passed in play no part in the answer.
    /// </summary>
    public override HasJobResultType HasJob(IEnumerable<ActivityType> jobType) => IsHungry ? AnimalHasJobType.NotCollectableYet : HasJobResultType.Accept;

    public override bool VisualizeCause(HasJobResultType cause, GameEntity employee, IMessageBus bus)
    {
        // False tells the caller that this cause wasn't shown here.
        if (cause != AnimalHasJobType.NotCollectableYet)
            return false;
        bus.Publish(new ShowScrollingMessageMessage(this, Loca.Get("may_not_collect_animal_yet"), _red, Owner));
        return true;
    }

    public override IEnumerable<string> GetIcons(EmployeeDataProvider? employee) => ProductUtils.Counts(GetCurrentDrop()).Select(goods => goods.Product.Skin);

    /// <summary>
    /// MathF.Round takes halves to the even number: with both factors multiplying to 1.5, a
    /// Quantity of 3 gives 4.5 and so 4, while 5 gives 7.5 and so 8.
    /// </summary>
    public override IEnumerable<(string Product, int Amount)> GetCurrentDrop() =>
        info.Results.Select(result => (result.ProductId, (int)MathF.Round(result.Quantity * Animal.Data.DropBonus * AmountFactor)));

    /// <summary>
    /// Just notes the time; the hunger itself is lowered by AnimalDataProvider.
    /// </summary>
    public override void AdvanceSimulation(ParkState state) => LastSimUpdate = state.LastSimUpdate;

    /// <summary>The worker is done, for whatever reason.</summary>
    public override void ResetStateEffect()
    {
        foreach (var worker in this.GetWorkers())
            Animal.Data.Enclosure?.ShowOut(worker, AllowedPathGroups);
    }

    public bool EntityClicked(bool ownPark)
    {
        // While a job runs the click is left unhandled, so the feeding panel doesn't open over it.
        if (!ownPark || CompletionTime != null)
            return false;
        messageBus.Publish(new ShowIngameInfoMessage(this, typeof(AnimalFeedIngameInfo), Owner, true, null));
        return true;
    }

    protected override string GetJobLabel() => info.Results is [var first, ..] ? first.Quantity + "x" : "";

    protected override void Collect() => new CollectAnimalProductsCommand(this).Execute();
}
