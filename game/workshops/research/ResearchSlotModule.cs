/*
 * Decides whether villagers can work at a research slot and, when they can't, what the player gets
 * to see. HasJob turns the state of building and slot into a result; VisualizeCause takes such a
 * result back and opens the research window or shows the missing start. The two research causes
 * are single shared instances, so they can be recognised by comparison.
 */
using Tuppets.Core;
using Tuppets.Faith;
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.Villagers;

namespace Tuppets.Workshops;

public sealed class ResearchHasJobType : HasJobResultType
{
    private ResearchHasJobType()
    {
    }

    /// <summary>There is nothing to think about, and nobody can pray here yet.</summary>
    public static HasJobResultType ResearchNotPlanned { get; } = new ResearchHasJobType();

    public static HasJobResultType ResearchNotStarted { get; } = new ResearchHasJobType();
}

/// <summary>Up to four villagers think about one idea.</summary>
public class ResearchSlotModule(VOResearchSlot slot) : SlotModule<VOResearchSlot>(slot)
{
    private const int Thinkers = 4;

    public override IWorkingPlaceTemplate? WorkingPlaceTemplate => Slot.Research;

    public override WorkingPlaceType WorkingPlaceType => WorkingPlaceType.RESEARCH_SLOT;

    public override string WorkingPlaceName => Slot.Research?.Id.Value ?? "research";

    public override int MaxWorkers => Thinkers;

    public override float GetWorkDuration() => Slot.Research?.Duration ?? 0;

    public override IEnumerable<string> GetIcons(EmployeeDataProvider? employee) => ["research_icon"];

    /// <summary>
    /// The first match wins: an upgrade or a prayer rules out research before the slot is looked
    /// at. Without an idea, villagers whom the praying module accepts get None instead of the hint
    /// to plan one. With an idea, the tool is checked before the start, so an unsuited villager
    /// gets MissingTool even if the idea is only planned.
    /// </summary>
    public override HasJobResultType HasJob(IEnumerable<ActivityType> jobType) =>
        Owner.GetModule<BuildingDataProvider>() is { IsUpgrading: true } or { IsPraying: true } ? HasJobResultType.None
        : Slot.Research is not { } research ? MayPray(jobType) ? HasJobResultType.None : ResearchHasJobType.ResearchNotPlanned
        : !research.ActivityTypes.IsMet(jobType) ? HasJobResultType.MissingTool
        : Slot.Started ? HasJobResultType.Accept : ResearchHasJobType.ResearchNotStarted;

    /// <summary>
    /// Returns false for causes it doesn't handle. Slot.Research may be dereferenced for
    /// ResearchNotStarted because HasJob gives that cause only when an idea is set.
    /// </summary>
    public override bool VisualizeCause(HasJobResultType cause, GameEntity employee, IMessageBus bus)
    {
        if (cause == ResearchHasJobType.ResearchNotPlanned)
            new ResearchWindowAction(Owner.GetModule<BuildingDataProvider>()!).Open(this);
        else if (cause == ResearchHasJobType.ResearchNotStarted)
            ShowNotStarted(typeof(ResearchIngameInfo), Slot.Research!.ProductSources.Times(1), bus);
        else
            return false;
        return true;
    }

    private bool MayPray(IEnumerable<ActivityType> jobType) => Owner.GetModule<PrayingModule>()?.HasJob(jobType) == HasJobResultType.Accept;
}
