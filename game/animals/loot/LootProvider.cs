/*
 * Lets a worker fetch the products listed in the animal's record, as far as his activities allow.
 * HasJob accepts whoever may take at least one of them, and GetCurrentDrop works out the amounts
 * from worker, bonus and option. Collect runs the command that pays out this drop and clears the
 * list, after which no work is offered.
 */
using Tuppets.Items;
using Tuppets.Shop;
using Tuppets.View;
using Tuppets.Villagers;

namespace Tuppets.Animals;

/// <summary>The job of carrying home what a hunted animal has left.</summary>
public class LootProvider(AnimalDataProvider animal, VOLootInfo info) : AnimalYieldPlace(animal, AnimalJob.Loot, PinTemplate.PIN_FINISH)
{
    /// <summary>None while there is no carcass.</summary>
    public List<string>? Loot => Animal.Data.Loot;

    // Whoever arrives when all is gone finds no work.
    public override IWorkingPlaceTemplate? WorkingPlaceTemplate => Loot == null ? null : info;

    public override WorkingPlaceType WorkingPlaceType => WorkingPlaceType.ANIMAL_LOOT;

    public override WorkingPlaceResultType ResultType => WorkingPlaceResultType.Food;

    public override IAccelerateable Pricing => info;

    protected override bool NeedsWorker => Loot != null;

    public override float GetWorkDuration() => info.LootDuration;

    public bool MayLoot(string loot, IEnumerable<ActivityType> activities) => info.GetRequiredActivitiesForLoot(loot).IsMet(activities);

    /// <summary>
    /// Halves round to the even number: an amount of 2 with a bonus of 1.25 gives 2.5 and so 2. A
    /// product without an entry gives 0.
    /// </summary>
    public int GetLootAmount(string loot) => (int)MathF.Round((info.Loot.Find(entry => entry.product_id == loot)?.amount ?? 0) * Animal.Data.DropBonus);

    public void ClearLoot() => Animal.Data.Loot = null;

    public override HasJobResultType HasJob(IEnumerable<ActivityType> jobType) =>
        Loot == null ? HasJobResultType.None : Loot.Exists(loot => MayLoot(loot, jobType)) ? HasJobResultType.Accept : HasJobResultType.MissingTool;

    public override IEnumerable<string> GetIcons(EmployeeDataProvider? employee) => LootFor(employee).Select(loot => "Products/icon_" + loot);

    /// <summary>
    /// Only the first worker counts, and without one the drop is empty. The option's factor comes
    /// after the rounding and rounds up: 2 at a factor of 1.2 gives 3.
    /// </summary>
    public override IEnumerable<(string Product, int Amount)> GetCurrentDrop() =>
        this.GetWorkers().Take(1).SelectMany(LootFor).Select(loot => (loot, (int)MathF.Ceiling(GetLootAmount(loot) * AmountFactor)));

    protected override void Collect() => new CollectLootCommand(this).Execute();

    /// <summary>
    /// Without an employee the whole list is returned, so the icons show all that lies there.
    /// </summary>
    private List<string> LootFor(EmployeeDataProvider? employee) => Loot?.FindAll(loot => employee == null || MayLoot(loot, employee.Employee.GetActivityTypes())) ?? [];
}
