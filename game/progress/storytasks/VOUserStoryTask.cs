using Newtonsoft.Json;
using Tuppets.App;

namespace Tuppets.Progress;

/// <summary>How far the player is with a story task and with those below it.</summary>
public class VOUserStoryTask
{
    [JsonProperty("story_task_id")]
    public string StoryTaskId { get; set; } = "";

    public bool Active { get; set; }

    [JsonProperty("start_count")]
    public int StartCount { get; set; }

    public List<VOUserStoryTask>? Tasks { get; set; }

    /// <summary>None until it is finished.</summary>
    [JsonProperty("finished_time")]
    public EpochTime? FinishedTime { get; set; }
}
