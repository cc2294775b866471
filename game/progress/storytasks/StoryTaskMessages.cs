using Tuppets.Core;

namespace Tuppets.Progress;

/// <summary>The story is loaded, and what was fulfilled meanwhile is finished.</summary>
public class StoryTasksReceivedMessage(object sender) : MessageBase(sender);

/// <summary>A story task is finished and its rewards are granted.</summary>
public class StoryTaskDoneMessage(object sender, IStoryTask task) : MessageBase(sender)
{
    public IStoryTask Task { get; } = task;
}

public class NewEpochReachedMessage(object sender, VOUserStoryTask task, int epochLevel) : MessageBase(sender)
{
    /// <summary>What was finished for it.</summary>
    public VOUserStoryTask Task { get; } = task;

    public int EpochLevel { get; } = epochLevel;
}
