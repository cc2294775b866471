namespace Tuppets.Progress;

/// <summary>The tribe's story: epochs, their chapters and their quests. Ids are looked for on every level.</summary>
public interface IStoryTaskManager
{
    /// <summary>The player's epochs, sorted by id; none before the player's record has come.</summary>
    IEnumerable<VOUserStoryTask>? GetUserStoryTasks();

    /// <summary>The epochs in the server's order; none before they have come.</summary>
    IEnumerable<VOStoryTask>? GetStoryTasks();

    bool IsStoryTaskDone(string storyTaskId);

    /// <summary>Begun and not finished.</summary>
    bool IsStoryTaskActive(string storyTaskId);

    IStoryTask? GetStoryTaskById(string storyTaskId);

    /// <summary>What becomes available with an epoch and in its course; none when it is no epoch.</summary>
    IEnumerable<IReward>? GetEpochUnlocks(string storyTaskId);

    /// <summary>The villagers and products for finishing an epoch; none when it is no epoch.</summary>
    IEnumerable<IReward>? GetEpochRewards(string storyTaskId);
}

public static class StoryTaskManagerExtensions
{
    /// <summary>The player's epochs in the order in which they are shown.</summary>
    public static List<VOUserStoryTask> GetEpochs(this IStoryTaskManager manager) =>
        [.. (manager.GetUserStoryTasks() ?? []).Where(epoch => epoch.TaskTemplate != null).OrderBy(epoch => epoch.TaskTemplate!.Order)];
}
