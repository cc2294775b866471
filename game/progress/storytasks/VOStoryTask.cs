/*
 * Holds one task of the story as it is read from JSON, with its parts nested as the same type, and
 * offers it read-only through IStoryTask.
 */
using Newtonsoft.Json;
using Tuppets.App;

namespace Tuppets.Progress;

public class VOStoryTask : IStoryTask
{
    [JsonProperty("_id")]
    public string Id { get; set; } = "";

    public string Type { get; set; } = "";

    /// <summary>
    /// A null in the JSON becomes an empty string here and an empty dictionary in Params, while
    /// SubTasks and Rewards do stay null.
    /// </summary>
    public string Icon { get; set => field = value ?? ""; } = "";

    public Dictionary<string, string> Params { get; set => field = value ?? []; } = [];

    [JsonProperty("tasks")]
    public List<VOStoryTask>? SubTasks { get; set; }

    public List<VOReward>? Rewards { get; set; }

    [JsonProperty("show_popup")]
    public bool ShowPopup { get; set; }

    [JsonProperty("show_window")]
    public bool ShowWindow { get; set; }

    public int Order { get; set; }

    /// <summary>
    /// Looked up on first reading and then kept, so Id must be set before: an Id of "a1" gives the
    /// key story_task_a1_name.
    /// </summary>
    [JsonIgnore]
    public string Title => field ??= Loca.Get($"story_task_{Id}_name");

    [JsonIgnore]
    public string Description => field ??= Loca.Get($"story_task_{Id}_description_task");

    [JsonIgnore]
    public string DescriptionDone => field ??= Loca.Get($"story_task_{Id}_description_done");

    IReadOnlyList<IStoryTask>? IStoryTask.SubTasks => SubTasks;

    IReadOnlyList<VOReward>? IStoryTask.Rewards => Rewards;

    /// <summary>Itself and all below it, each before its parts.</summary>
    public IEnumerable<VOStoryTask> WithParts() => (SubTasks ?? []).SelectMany(part => part.WithParts()).Prepend(this);
}
