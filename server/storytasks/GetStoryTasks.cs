/*
 * Answers a call with the story task table, as the server holds it.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;

namespace Tuppets.Server.StoryTasks;

public sealed class GetStoryTasks : Method
{
    public JToken Answer() => Tables["story_tasks"];
}
