/*
 * Makes the supplier a working place for one villager, who harvests the remaining quarries in one
 * go. Duration and food are multiplied by QuarriesLeft, so each quarry taken by hand makes the job
 * on offer smaller. HasJob decides whether a villager may start, and VisualizeCause turns a
 * refusal into a scrolling message. UpdateWorkTime keeps potions and look in step when the work
 * time changes.
 */
using Engine;
using Hollbek.Animations;
using Tuppets.Agents;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.View;
using Tuppets.Villagers;

namespace Tuppets.Items;

// One villager harvests all that is left.
public partial class MaterialSupplierDataProvider : IJobProvider
{
    private const int Options = 4;

    private static readonly Color _red = new(240, 72, 56);

    public override IWorkingPlaceTemplate WorkingPlaceTemplate => Template;

    public override IWorkingPlaceData WorkingPlaceData => Data;

    public override WorkingPlaceType WorkingPlaceType => WorkingPlaceType.MATERIAL_SUPPLIER;

    public override PathNetwork.PathGroups AllowedPathGroups =>
        PathNetwork.PathGroups.UnassignedDudes | PathNetwork.PathGroups.Enclosure | PathNetwork.PathGroups.EnclosureEntrance;

    public override WorkingPlaceResultType ResultType =>
        Template.Products.Exists(loot => loot.ProductTemplate?.Categories.Contains(ProductCategory.Food) == true) ? WorkingPlaceResultType.Food : WorkingPlaceResultType.None;

    public override int MaxWorkers => 1;

    /// <summary>
    /// In seconds: 3 quarries left at 60 each make 180, and an empty supplier gives 0.
    /// </summary>
    public override float GetWorkDuration() => Template.QuarryDuration * QuarriesLeft;

    public override float GetDurabilityLoss(float workTimeSeconds) => this.CountPlainTime(GetWorkDuration(), workTimeSeconds) * Template.DurabilityLoss;

    public override float GetExperienceGain(float workTimeSeconds) => this.CountPlainTime(GetWorkDuration(), workTimeSeconds) * Template.ExperienceGain;

    public override int GetNeededFood() => Template.NeededFood * QuarriesLeft;

    public override IEnumerable<IWorkingOption> GetWorkingOptions() => WorkingOption.CreateOptions((int)GetWorkDuration(), Options);

    public override IEnumerable<string> GetIcons(EmployeeDataProvider? employee) => Template.Products.Select(loot => loot.ProductTemplate?.Skin).OfType<string>();

    public override void UpdateWorkTime(float workBonus)
    {
        // Read before the base call, which may clear CompletionTime. Only a harvest with time left
        // that ends up without a completion time counts as given up; a finished one, with 0
        // seconds left, keeps its potions here.
        var wasRunning = CompletionTime?.GetRemainingSeconds() > 0;
        base.UpdateWorkTime(workBonus);

        // A harvest that is given up, for whatever reason, takes its potions with it.
        if (wasRunning && CompletionTime == null)
            PotionIds = null;
        UpdateState();
    }

    public override void InitializeSlaveAnimationController(AutoAnimationController masterController) =>
        Owner.GetModule<AnimationModule>()?.SetMasterController(masterController);

    /// <summary>
    /// The order decides which cause is given: an empty supplier says so even to a villager without
    /// the tool, and a missing tool comes before work in progress.
    /// </summary>
    public virtual HasJobResultType HasJob(IEnumerable<ActivityType> jobType)
    {
        // What lightning has struck still stands for a moment, but the server knows it as empty.
        if (QuarriesLeft < 1 || Owner.GetModule<HarvestMaterialSupplierModule>() is { HarvestingWithEnergy: true })
            return SupplierHasJobType.NoMaterialLeft;
        if (!Template.Products.Exists(loot => loot.activity_types.IsMet(jobType)))
            return HasJobResultType.MissingTool;
        return CompletionTime != null ? SupplierHasJobType.WorkIsInProgress : HasJobResultType.Accept;
    }

    public virtual bool VisualizeCause(HasJobResultType cause, GameEntity employee, IMessageBus bus)
    {
        var text = cause == SupplierHasJobType.WorkIsInProgress ? Loca.Get("work_in_progress_scrolling_message")
            : cause == SupplierHasJobType.NoMaterialLeft ? Loca.Get("material_supplier_empty_scrolling_message")
            : null;
        if (text != null)
            bus.Publish(new ShowScrollingMessageMessage(this, text, _red, Owner));
        // False for causes without a text here, such as a missing tool, for which nothing is
        // published.
        return text != null;
    }
}
