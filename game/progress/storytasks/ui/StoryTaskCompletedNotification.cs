/*
 * Shows a finished story task with its closing text, its rewards and one entry with icon and
 * count. ProcessData only stores the task; Init plays the sound, builds the content from that task
 * and then switches the effect on.
 */
using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Ui;

namespace Tuppets.Progress;

/// <summary>Thanks the player for a chapter or a great quest, and shows what it has brought.</summary>
public class StoryTaskCompletedNotification : RewardsNotification<StoryTaskCompletedNotificationData>
{
    public SceneObject CompletedStoryTasks = null!;
    public SceneObject CompletedTaskPrefab = null!;
    public SceneObject Effect = null!;
    public Label DoneText = null!;
    public SceneObject Rewards = null!;

    private VOUserStoryTask? _storyTask;

    protected override void ProcessData(StoryTaskCompletedNotificationData data) => _storyTask = data.StoryTask;

    protected override void Init()
    {
        base.Init();
        PlaySound("main_task");
        CreateStoryTaskCompleted();
        Effect.SetActive(true);
    }

    private void CreateStoryTaskCompleted()
    {
        CompletedStoryTasks.DestroyChildren();
        var template = _storyTask?.TaskTemplate;
        // The next quest and the next level are no things to show.
        var presents = template?.Rewards?.Where(reward => reward.Type is not (RewardType.StoryTask or RewardType.EvoLevel or RewardType.TimeChallenge or RewardType.NoReward));
        // Nor is the plan of a house that comes along with it.
        var plans = presents?.Select(reward => reward.Param("building_id")).Where(id => id.Length > 0).Select(ServiceLocator.Get<IFactoryManager>().GetPlanIdForTemplateId).ToHashSet() ?? [];
        // If a reward's building_id leads to plan "p1", an UnlockObject reward with object_id "p1"
        // is dropped, and other unlocks stay. The set of plans is complete before this filter is
        // added, so the filter can't change what it was built from.
        presents = presents?.Where(reward => reward.Type != RewardType.UnlockObject || !plans.Contains(reward.Param("object_id")));
        Rewards.SetActive(ShowGiven(Rewards, presents));
        DoneText.Text = template?.DescriptionDone ?? "";
        // Without a template no entry is made, and the closing text above is empty.
        if (template is null || Things.Copy(CompletedTaskPrefab, CompletedStoryTasks).Get<StoryTaskCompletedViewModel>() is not { } entry)
            return;
        entry.Icon.Sprite = _storyTask!.GetIcon();
        // One lookup both decides whether the count is shown and fetches it. The task is done, so
        // the count is written as full: an amount of "5" reads 5/5. Without an amount the label is
        // hidden.
        entry.ProgressText.Object.SetActive(template.Params.TryGetValue(TaskUtils.Amount, out var amount));
        entry.ProgressText.Text = amount + "/" + amount;
    }
}

public class StoryTaskCompletedViewModel : ViewModelBehavior
{
    public Picture Icon = null!;
    public Label ProgressText = null!;
}

public class StoryTaskCompletedNotificationData(VOUserStoryTask? storyTask) : PlainNotificationData
{
    public VOUserStoryTask? StoryTask { get; } = storyTask;
}
