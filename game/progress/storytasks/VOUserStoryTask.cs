using Engine;
using Newtonsoft.Json;
using Tuppets.App;
using Tuppets.Ui;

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

    /// <summary>None before the story is loaded, and for a task that the story no longer has.</summary>
    [JsonIgnore]
    public IStoryTask? TaskTemplate { get; set; }

    /// <summary>None for a task that can't be measured.</summary>
    [JsonIgnore]
    public ITask? TaskEvaluator { get; set; }

    [JsonIgnore]
    public bool IsFinished => FinishedTime is not null;

    /// <summary>Its data are of no use to this game. It stays locked, whatever the server has begun.</summary>
    [JsonIgnore]
    public bool IsUnusable { get; set; }

    [JsonIgnore]
    public bool IsUnderWay => Active && !IsFinished && !IsUnusable;

    [JsonIgnore]
    public bool IsLocked => !IsUnderWay && !IsFinished;

    /// <summary>Waiting for a later version of the game is nothing that the player can do.</summary>
    [JsonIgnore]
    public bool IsShown => TaskTemplate is { Type: not WaitForEpochTask.TaskType };

    [JsonIgnore]
    public IEnumerable<VOUserStoryTask> ShownTasks => (Tasks ?? []).Where(part => part.IsShown);

    /// <summary>Nothing of it is left for the player to do. The last epoch is then not finished yet: it waits for a later version.</summary>
    [JsonIgnore]
    public bool IsPlayedOut => IsFinished || (ShownTasks.Any() && ShownTasks.All(part => part.IsFinished));

    /// <summary>Itself and all below it, each before its parts.</summary>
    public IEnumerable<VOUserStoryTask> WithParts() => (Tasks ?? []).SelectMany(part => part.WithParts()).Prepend(this);

    public Sprite? GetIcon() => TaskEvaluator?.IconProvider is { } provider ? provider.GetIcon() : IconUtils.GetIcon(TaskTemplate?.Icon ?? "");
}
