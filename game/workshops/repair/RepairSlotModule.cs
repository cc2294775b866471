/*
 * Presents a mending slot to the work system as a job for one employee. Duration, food, icons and
 * experience are read from the slot and its repairings at each call, so changes on the hooks show
 * at once. HasJob turns the slot's state into an acceptance or a cause for refusal, and
 * VisualizeCause takes such a cause and brings up what the player needs to remove it.
 */
using Hollbek.Animations;
using Tuppets.Agents;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Rules;
using Tuppets.Villagers;

namespace Tuppets.Workshops;

/// <summary>One villager mends all that hangs on the hooks. It wears nothing of his own.</summary>
public class RepairSlotModule(VORepairSlot slot) : SlotModule<VORepairSlot>(slot)
{
    /// <summary>
    /// The first repairing stands for the whole job; null while there is none.
    /// </summary>
    public override IWorkingPlaceTemplate? WorkingPlaceTemplate => Slot.Repairings.FirstOrDefault();

    public override WorkingPlaceType WorkingPlaceType => WorkingPlaceType.REPAIR_SLOT;

    public override string WorkingPlaceName => "repair";

    public override float GetWorkDuration() => Slot.GetDuration();

    public override float GetDurabilityLoss(float workTimeSeconds) => 0;

    /// <summary>
    /// Each repairing gives a pair of gain and duration to the average, which is then used as a
    /// rate per second of work.
    /// </summary>
    public override float GetExperienceGain(float workTimeSeconds) =>
        Learning.Average([.. Slot.Repairings.Select(repairing => (repairing.ExperienceGain, repairing.Duration))]) * workTimeSeconds;

    public override int GetNeededFood() => Slot.GetNeededFood();

    /// <summary>
    /// Pieces whose template has no skin are left out, but a piece without a template would throw.
    /// </summary>
    public override IEnumerable<string> GetIcons(EmployeeDataProvider? employee) => Slot.GetPieces().Select(piece => piece.Template!.ProductTemplate.Skin).OfType<string>();

    /// <summary>
    /// The arms are tried from the top, so an empty list wins over Started: (0, true) is still not
    /// planned, (2, false) is not started, and (2, true) is accepted.
    /// </summary>
    public override HasJobResultType HasJob(IEnumerable<ActivityType> jobType) => (Slot.Repairings.Count, Slot.Started) switch
    {
        (0, _) => ProductionHasJobType.ProductionNotPlanned,
        (_, false) => ProductionHasJobType.ProductionNotStarted,
        _ => HasJobResultType.Accept,
    };

    public override bool VisualizeCause(HasJobResultType cause, GameEntity employee, IMessageBus bus)
    {
        // Only the two causes that HasJob makes itself are handled; false tells the caller that
        // nothing was shown.
        if (cause == ProductionHasJobType.ProductionNotPlanned)
            Owner.GetModule<RepairEntityModule>()!.EntityClicked(true);
        else if (cause == ProductionHasJobType.ProductionNotStarted)
            ShowNotStarted(typeof(RepairIngameInfo), Slot.GetNeeds(), bus);
        else
            return false;
        return true;
    }

    public override void InitializeSlaveAnimationController(AutoAnimationController masterController) =>
        Owner.GetModule<AnimationModule>()?.SetMasterController(masterController);

    protected override string GetJobLabel() => $"{Slot.Repairings.Count}x";
}
