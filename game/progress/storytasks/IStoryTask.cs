namespace Tuppets.Progress;

/// <summary>An epoch, one of its chapters or a quest, as it is for every player.</summary>
public interface IStoryTask
{
    string Id { get; }

    /// <summary>What the task factory makes of it.</summary>
    string Type { get; }

    string Icon { get; }

    Dictionary<string, string> Params { get; }

    IReadOnlyList<IStoryTask>? SubTasks { get; }

    IReadOnlyList<VOReward>? Rewards { get; }

    bool ShowPopup { get; }

    /// <summary>Whether the story window opens when it is finished; not together with the popup.</summary>
    bool ShowWindow { get; }

    int Order { get; }

    string Title { get; }

    string Description { get; }

    string DescriptionDone { get; }
}
