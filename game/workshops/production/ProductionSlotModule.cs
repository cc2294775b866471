/*
 * Presents a production slot as a job for a villager. Nearly every answer is derived from the
 * slot's recipe and quantity at the moment of asking, so a change to the slot shows at once, and a
 * slot without a recipe yields empty or zero values. HasJob and VisualizeCause work as a pair: the
 * first names why there is no work, the second opens the matching window or hint. Potions are
 * passed on to commands, and each simulation update refreshes their bubbles.
 */
using Hollbek.Animations;
using Tuppets.Agents;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.Villagers;

namespace Tuppets.Workshops;

/// <summary>One villager makes a batch.</summary>
public class ProductionSlotModule(VOProductionSlot slot) : SlotModule<VOProductionSlot>(slot), IPotionHandler, ISimulationListener
{
    private readonly PotionBubbles _bubbles = new();

    public virtual string PotionTargetType => "production";

    public IEnumerable<IProductConversionEntry> ProductResults => Slot.ProductConversion?.ProductResults ?? [];

    public override IWorkingPlaceTemplate? WorkingPlaceTemplate => Slot.ProductConversion;

    public override WorkingPlaceType WorkingPlaceType => WorkingPlaceType.PRODUCTION_SLOT;

    public override string WorkingPlaceName => Slot.ProductConversion?.Id.Value ?? "production";

    /// <summary>
    /// One edible result is enough to make the whole batch count as food.
    /// </summary>
    public override WorkingPlaceResultType ResultType =>
        ProductResults.Any(result => result.Product?.Categories.Contains(ProductCategory.Food) == true) ? WorkingPlaceResultType.Food : WorkingPlaceResultType.None;

    /// <summary>
    /// Grows with the batch: a recipe of 60 seconds and a quantity of 5 take 300. Without a recipe
    /// it is 0.
    /// </summary>
    public override float GetWorkDuration() => (Slot.ProductConversion?.Duration ?? 0) * Slot.Quantity;

    /// <summary>
    /// The multiplier applies on top of the recipe's own gain and affects production only.
    /// </summary>
    public override float GetExperienceGain(float workTimeSeconds) =>
        base.GetExperienceGain(workTimeSeconds) * ServiceLocator.Get<IGameConstants>().GetNumber("production_xp_multiplier");

    /// <summary>
    /// The recipe's need is for one unit, so 2 food and a quantity of 5 make 10.
    /// </summary>
    public override int GetNeededFood() => base.GetNeededFood() * Slot.Quantity;

    /// <summary>
    /// Results without a linked product or a skin are dropped, so there may be fewer icons than
    /// results.
    /// </summary>
    public override IEnumerable<string> GetIcons(EmployeeDataProvider? employee) => ProductResults.Select(result => result.Product?.Skin).OfType<string>();

    /// <summary>
    /// The recipe is checked before Started, so ProductionNotStarted implies that there is a
    /// recipe. VisualizeCause relies on this when it reads the sources.
    /// </summary>
    public override HasJobResultType HasJob(IEnumerable<ActivityType> jobType) =>
        Slot.ProductConversion == null ? ProductionHasJobType.ProductionNotPlanned
        : Slot.Started ? HasJobResultType.Accept : ProductionHasJobType.ProductionNotStarted;

    /// <summary>
    /// Returns false for causes it doesn't know, which tells the caller that nothing was shown.
    /// </summary>
    public override bool VisualizeCause(HasJobResultType cause, GameEntity employee, IMessageBus bus)
    {
        if (cause == ProductionHasJobType.ProductionNotPlanned)
            new ProductionWindowAction(Owner.GetModule<BuildingDataProvider>()!).Open(this);
        else if (cause == ProductionHasJobType.ProductionNotStarted)
            ShowNotStarted(typeof(ProductionIngameInfo), Slot.ProductConversion!.ProductSources.Times(Slot.Quantity), bus);
        else
            return false;
        return true;
    }

    public override void PlayStateEffect() => Owner.GetModule<AnimationModule>()?.SetActivity("producing", null);

    public override void ResetStateEffect() => Owner.GetModule<AnimationModule>()?.SetActivity("default", null);

    public override void InitializeSlaveAnimationController(AutoAnimationController masterController) =>
        Owner.GetModule<AnimationModule>()?.SetMasterController(masterController);

    public virtual bool CanHandlePotion(IPotionEffect effect) => effect.CanBeUsedOn(PotionTargetType, Slot.ProductConversion?.BuildingId, CompletionTime, Slot.PotionIds);

    /// <summary>
    /// Effects of other types are ignored without a message.
    /// </summary>
    public virtual void HandlePotion(IUserProduct product, IPotionEffect effect)
    {
        if (effect.Type == PotionEffectType.TimeSkip)
            new UseProductionTimeSkipPotionCommand(product, effect, this, PotionTargetType).Execute();
        else if (effect.Type == PotionEffectType.Output)
            new UseProductionOutputBoostPotionCommand(product, effect, this, PotionTargetType).Execute();
    }

    public virtual void CheckPotionParticleEffect() => _bubbles.Follow(Owner, Slot.PotionIds);

    public virtual void AdvanceSimulation(ParkState state)
    {
    }

    public virtual void UpdateSimulation() => CheckPotionParticleEffect();

    /// <summary>
    /// Counts only the first result: 2 per unit and a quantity of 3 give "6x". Without results it
    /// reads "0x".
    /// </summary>
    protected override string GetJobLabel() => $"{(ProductResults.FirstOrDefault()?.Quantity ?? 0) * Slot.Quantity}x";
}
