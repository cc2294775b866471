/*
 * Closes a story task that is active and unfinished, once its direct parts are finished, and
 * grants its template's rewards. Both checks come before the first change, so a refusal leaves the
 * record as it was.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;
using Tuppets.Server.Rewards;

namespace Tuppets.Server.StoryTasks;

public sealed class StoryTaskDone : Command
{
    public required string story_task_id;

    public override object? Run()
    {
        var record = StoryTask.Record(Player, story_task_id);
        if (!(bool)record["active"]! || record["finished_time"]!.Type != JTokenType.Null)
            throw new Refusal(story_task_id + " isn't under way");
        if ((record["tasks"] as JArray ?? []).Any(part => part["finished_time"]!.Type == JTokenType.Null))
            throw new Refusal(story_task_id + " still has parts to do");
        // From here on the first check refuses a repeated call.
        record["finished_time"] = Call.Now;
        Reward.Grant(Player, StoryTask.Template(Call, story_task_id)["rewards"]);
        return null;
    }
}
