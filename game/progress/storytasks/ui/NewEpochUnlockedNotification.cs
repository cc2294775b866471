/*
 * Announces the epoch under way. The data object picks that epoch and the one before it when it is
 * constructed, ProcessData sets the texts and stores the two reward lists, and Init plays the
 * sound and draws the lists through Refresh. What is drawn is therefore what ProcessData has
 * stored by then.
 */
using Engine;
using Tuppets.Ui;

namespace Tuppets.Progress;

/// <summary>A new level: the epoch that begins, what it brings, and the presents for the one before.</summary>
public class NewEpochUnlockedNotification : RewardsNotification<NewEpochUnlockedNotifcationData>
{
    public Label? Title;
    public Picture? Image;
    public Label? Description;
    public SceneObject UnlockablesDescription = null!;
    public SceneObject StroyTaskUnlockables = null!;
    public SceneObject StoryTaskRewards = null!;

    [NotCopied]
    public IEnumerable<IReward>? EpochUnlocks { get; private set; }

    [NotCopied]
    public IEnumerable<IReward>? EpochRewards { get; private set; }

    public void Refresh()
    {
        RefrashUnlocks();
        RefeshRewards();
    }

    protected override void ProcessData(NewEpochUnlockedNotifcationData data)
    {
        var epoch = data.StoryTask?.TaskTemplate;
        Title?.Text = epoch?.Title ?? "";
        // The star appears only if there is no epoch or no template. A VOStoryTask without an icon
        // has an empty string, not null, and that is passed on as it is.
        Image?.Sprite = IconUtils.GetIcon(epoch?.Icon ?? "icon_star");
        Description?.Text = epoch?.Description ?? "";
        EpochUnlocks = epoch is null ? null : data.StoryTaskManager?.GetEpochUnlocks(epoch.Id);
        // The presents belong to the epoch before, unlike the unlocks above. With no epoch before,
        // the list is null and its part of the popup is hidden.
        EpochRewards = data.StoryTaskPrevious is { } previous ? data.StoryTaskManager?.GetEpochRewards(previous.StoryTaskId) : null;
    }

    protected override void Init()
    {
        base.Init();
        PlaySound("epoche");
        Refresh();
    }

    // An empty list goes together with its heading, and the other one moves to the middle.
    private void RefrashUnlocks()
    {
        var hasAny = RewardViewModel.Fill(StroyTaskUnlockables, RewardPrefab, EpochUnlocks).Count > 0;
        UnlockablesDescription.SetActive(hasAny);
        StroyTaskUnlockables.Parent!.SetActive(hasAny);
    }

    private void RefeshRewards() => StoryTaskRewards.Parent!.SetActive(ShowGiven(StoryTaskRewards, EpochRewards));
}

public class NewEpochUnlockedNotifcationData : PlainNotificationData
{
    public NewEpochUnlockedNotifcationData(IStoryTaskManager storyTaskManager)
    {
        StoryTaskManager = storyTaskManager;
        var epochs = storyTaskManager.GetEpochs();
        // With the third epoch under way this is 2, and the one before is at 1. With the first it
        // is 0, and index -1 gives no previous epoch. With none under way it is -1, and both
        // lookups give null.
        var active = epochs.FindIndex(epoch => epoch.IsUnderWay);
        StoryTask = epochs.ElementAtOrDefault(active);
        StoryTaskPrevious = epochs.ElementAtOrDefault(active - 1);
    }

    public IStoryTaskManager StoryTaskManager { get; }

    /// <summary>The epoch under way; none after the last.</summary>
    public VOUserStoryTask? StoryTask { get; }

    public VOUserStoryTask? StoryTaskPrevious { get; }
}
