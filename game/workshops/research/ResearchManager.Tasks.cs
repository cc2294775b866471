using Tuppets.Progress;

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
            Action = _ => NeededResearch.Show(id, this),
        };
        task.AddTrigger(new StatisticChangedTrigger(_bus, id + STAT_RESEARCHED));
        return task;
    }
}
