/*
 * Replaces the input of Hands with direct calls to the game's managers, commands and input modes,
 * so these acts need no view, popup or panel. Acts that aren't overridden, such as Marry, Pen and
 * Pick, still run in Hands and come back here through Touch and TakeTheHeart. Time is kept apart
 * from the acts: Linger gathers owed seconds and lets them pass in bulk, while Idle passes a
 * longer stretch and clears the debt.
 */
using Tuppets.Animals;
using Tuppets.Buildings;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.Progress;
using Tuppets.View;
using Tuppets.Villagers;
using Tuppets.Workshops;

namespace Tuppets.Tools;

/// <summary>Calls what the taps would call, which takes few frames. The time that they would take passes all the same.</summary>
internal sealed class QuickHands(PlayedGame game) : Hands(game)
{
    private const float LongestFrame = 0.5f;

    /// <summary>
    /// What Linger was asked for and hasn't yet let pass; below 10 between calls.
    /// </summary>
    private double _owedSeconds;

    /// <summary>
    /// A villager whose working place is a hunting target counts as walking too, even without an
    /// assignment to walk to.
    /// </summary>
    private bool IsSomebodyWalking => Game.Villagers.Any(villager => villager.WalkingToAssignment || villager.CurrentAssignment?.WorkingPlace is HuntingTarget);

    public override void Linger(double seconds)
    {
        Game.Step();
        // Three calls of 4 seconds owe 4, 8 and then 12; only the third hurries the clock, by all
        // 12, and starts again from 0. The single step above runs each time.
        _owedSeconds += seconds;
        if (_owedSeconds < 10)
            return;
        Game.Hurry(_owedSeconds, LongestFrame);
        _owedSeconds = 0;
    }

    // Nobody walks on while the clock leaps.
    public override void Idle()
    {
        if (IsSomebodyWalking)
            Game.Hurry(10, LongestFrame);
        else
            Game.Skip(TimeSpan.FromMinutes(1));
        // Either branch passes at least 10 seconds, which covers whatever Linger still owed.
        _owedSeconds = 0;
    }

    public override void Touch(GameEntity thing) => Modes.InjectEntitySelected(thing);

    public override void Collect(Pin tick) => tick.OnClick();

    public override void Send(EmployeeDataProvider villager, IWorkerAssignmentModule job, IWorkingOption? shift)
    {
        // Set before setting off, and also when null, so that no shift from an earlier job
        // remains.
        villager.SelectedOption = shift;
        if (!new WayToWork(villager, job, Game.Get<IMessageBus>()).SetOff())
            throw Game.Failure($"There is no way from {villager.Owner.Spatial.Cell} to {new Target(job.Owner)}.");
    }

    public override void Strike(GameEntity thing) => thing.GetModule<UseEnergyModule>()!.EntityClicked();

    public override void Extend(ExtensionBuildingDataProvider gate)
    {
        Game.Get<IExtensionManager>().ExtendPark(gate);
        Game.Save();
    }

    public override void MarkOut(VOConstructionPlan plan, Cell cell)
    {
        ConstructionPlanPlacementInputmode.Begin(plan, false);
        // Begin has put the game into a placing mode that holds the new site, and the cast depends
        // on that.
        var site = ((MoveEntityInputMode)Modes.GetCurrentInputMode()!).Entity;
        site.Spatial.MoveTo(cell);
        // Checked before the commit, while the site is only being placed; a cell without room ends
        // in a failure that names plan and cell.
        if (site.GetModule<IPlacableModule>()!.GetInvalidCells(out _).Any())
            throw Game.Failure($"The game sees no room for {plan.id} at {cell}.");
        Modes.StopInputMode(InputModeStop.Commit);
    }

    public override void Start(ConstructionDataProvider site) => Game.Get<IConstructionManager>().StartConstruction(site, true);

    public override void Make(BuildingDataProvider shop, IProductConversion recipe, int runs)
    {
        // Only the first slot is used, so the shop must have one. The plan has to be in the slot
        // before production starts; Think does the same with research.
        var slot = shop.Data.production_slots![0];
        new PlanProductionCommand(slot, recipe, shop, runs).Execute();
        Game.Get<IProductionManager>().StartProduction(slot, shop.Owner);
    }

    public override void Think(BuildingDataProvider circle, IResearch research)
    {
        var slot = circle.Data.research_slots![0];
        new PlanResearchCommand(slot, research, circle.Owner).Execute();
        Game.Get<IResearchManager>().StartResearch(slot, circle.Owner);
    }

    public override void Improve(BuildingDataProvider building, VOUpgradeTemplate stage)
    {
        var stages = building.Owner.GetModule<UpgradeModule>()!;
        // The stage has to be planned first, as StartUpgrade isn't told which one is meant.
        stages.PlanUpgrade(stage);
        stages.StartUpgrade();
    }

    public override void SetFree(AnimalDataProvider animal) => new SetAnimalFreeCommand(animal).Execute();

    public override void Eat(IUserProduct meal)
    {
        var bar = Game.Get<IFoodManager>();
        // Rounds up, so the last portion may be more than the bar needs: with 30 missing and a
        // food value of 8, 3.75 becomes 4. The heap's count limits it below, and a full bar gives
        // 0.
        var fits = (int)MathF.Ceiling((bar.MaxFood - bar.CurrentFood) / meal.ProductTemplate.GetExtensionData<IFoodTemplate>()!.FoodValue);
        new ConvertProductToFoodCommand(meal, bar, Math.Min(meal.Count, fits), null).Execute();
    }

    public override void Sow(FieldDataProvider field, IUserProduct seeds) => field.HandleDrop(seeds);

    /// <summary>
    /// The caller must know that some unlocked slot fits, as a null from SlotFor isn't handled
    /// here.
    /// </summary>
    public override void Give(EmployeeDataProvider villager, IUserProduct product) =>
        Game.Get<IEquipmentManager>().AssignEquipmentToSlot(SlotFor(villager, product)!, product.GetExtensionData<IEquipment>(), villager.Employee);

    public override void TakeBack(EmployeeDataProvider villager, IEmployeeInventorySlot slot) => new RemoveFromSlotCommand(Game.Get<IEquipmentManager>(), slot, villager.Employee).Execute();

    /// <summary>
    /// Removes the given amount, where the tapped way goes by the popup's suggestion.
    /// </summary>
    public override void ThrowAway(IUserProduct heap, int amount) => new RemoveProductsCommand(heap.ProductTemplate, amount).Execute();

    public override void Convert(IUserProduct shards) => new ConvertProductCommand(shards).Execute();

    /// <summary>
    /// Nothing needs uncovering, so the targets go unused; Marry then sends its choices through
    /// Touch while this mode is on.
    /// </summary>
    protected override void TakeTheHeart(GameEntity[] targets) => Modes.StartInputMode(new LoveSpellInputMode(Game.Get<IMessageBus>(), Game.Parks, Game.Get<IEmployeeManager>()));
}
