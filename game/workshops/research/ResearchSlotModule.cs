using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.Tutorial;
using Tuppets.Villagers;

namespace Tuppets.Workshops;

public sealed class ResearchHasJobType : HasJobResultType
{
    private ResearchHasJobType()
    {
    }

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

    public override HasJobResultType HasJob(IEnumerable<ActivityType> jobType) =>
        Owner.GetModule<BuildingDataProvider>() is { IsUpgrading: true } or { IsPraying: true } || Slot.Research is not { } research ? HasJobResultType.None
        : !research.ActivityTypes.IsMet(jobType) ? HasJobResultType.MissingTool
        : Slot.Started ? HasJobResultType.Accept : ResearchHasJobType.ResearchNotStarted;

    public override bool VisualizeCause(HasJobResultType cause, GameEntity employee, IMessageBus bus)
    {
        if (cause != ResearchHasJobType.ResearchNotStarted)
            return false;
        bus.Publish(new ShowIngameInfoMessage(this, typeof(ResearchIngameInfo), Owner, true, null));
        return true;
    }
}
