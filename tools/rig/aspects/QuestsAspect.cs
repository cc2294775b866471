namespace Tuppets.Tools;

/// <summary>The level, which quests are under way or done, and from where they count.</summary>
public sealed class QuestsAspect : IAspect
{
    public void Compare(Sides sides)
    {
        sides.Same("level", sides.GameUser.EvoLevel, sides.User["evolevel"]);
        sides.Same("quests", sides.GameUser.StoryTasks, sides.User["story_tasks"], "start_count");

        // In the game only the evaluator knows from where a quest counts.
        var records = sides.User["story_tasks"]!.SelectMany(Server.Tables.GameTables.WithParts).ToLookup(record => (string?)record["story_task_id"]);
        foreach (var quest in sides.GameUser.StoryTasks.SelectMany(epoch => epoch.WithParts()))
        {
            if (quest.TaskEvaluator is Progress.CountingTask { IsActive: true } task)
                sides.Near($"quests[{quest.StoryTaskId}].start_count", task.CurrentProgress - (task.ProgressPercent * task.Target), records[quest.StoryTaskId].FirstOrDefault()?["start_count"], 0.01);
        }
    }
}
