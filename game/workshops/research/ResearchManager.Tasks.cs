using Tuppets.Progress;
using Tuppets.View;

namespace Tuppets.Workshops;

// Quests that ask for an idea.
public partial class ResearchManager
{
    // An idea is had only once, so one from before the quest counts.
    private CountingTask CreateTask(Dictionary<string, string> taskParams, bool active, IStatistics statistics)
    {
        var id = taskParams["research_id"];
        var task = new CountingTask(TaskUtils.GetNumber(taskParams), 0, active, new StatisticTaskProgress(statistics, id + STAT_RESEARCHED, false))
        {
            IconProvider = new TaskIconImageProvider("research/" + id),
            Action = _ => LeadTo(id),
        };
        task.AddTrigger(new StatisticChangedTrigger(_bus, id + STAT_RESEARCHED));
        return task;
    }

    private void LeadTo(string researchId)
    {
        if (ResearchBuilding is not { } building)
            return;
        if (!IsResearching)
            new ResearchWindowAction(building, ResearchWindowState.Research, researchId).Open(this);
        _bus.Publish(new FocusMessage(building.Owner.Spatial.CenterCell, this, true));
    }
}
