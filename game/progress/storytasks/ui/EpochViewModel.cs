/*
 * Fills the page of one epoch from its task and from the story task manager. Setting StoryTask
 * redraws at once, so StoryTaskManager has to be set first: without it only the title and the text
 * appear. A reached epoch shows a card for each chapter, a locked one what it unlocks and the
 * rewards of the epoch before it. A finished story task redraws the page from the task it already
 * holds.
 */
using Engine;
using Tuppets.App;
using Tuppets.Ui;

namespace Tuppets.Progress;

/// <summary>The page of an epoch: its chapters or, while it is locked, what it will bring.</summary>
public class EpochViewModel : ViewModelBehavior
{
    public Label Title = null!;
    public Label Content = null!;
    public StoryTaskButtonViewModel EpochPrefab = null!;
    public SceneObject EpochContent = null!;
    public SceneObject StroyTaskUnlockables = null!;
    public SceneObject StoryTaskRewards = null!;
    public RewardViewModel StoryTaskRewardPrefab = null!;
    public SceneObject ActiveStoryTaskContainer = null!;
    public SceneObject UnlockablesConatiner = null!;
    public SceneObject TxtUnlockables = null!;
    public SceneObject TxtRewards = null!;

    [NotCopied]
    public IStoryTaskManager? StoryTaskManager { get; set; }

    [NotCopied]
    public VOUserStoryTask? StoryTask
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    }

    protected override void Init()
    {
        base.Init();
        // The tribe works on while the window is open.
        AddSubscribtionForCleanup(_bus.Subscribe<StoryTaskDoneMessage>(_ => Refresh()));
        Refresh();
    }

    private void Refresh()
    {
        if (StoryTask is not { TaskTemplate: { } template } epoch)
            return;
        Title.Text = template.Title;
        // An epoch whose shown chapters are all finished already gets the closing text, even if it
        // has no finishing time itself.
        Content.Text = epoch.IsPlayedOut ? template.DescriptionDone : template.Description;
        if (StoryTaskManager is not { } manager)
            return;
        // Finished epochs count as reached too, because locked means neither under way nor
        // finished.
        var isReached = !epoch.IsLocked;
        ActiveStoryTaskContainer.SetActive(isReached);
        UnlockablesConatiner.SetActive(!isReached);
        if (isReached)
            ShowCampaigns(epoch);
        else
            ShowOutlook(manager, epoch);
    }

    private void ShowCampaigns(VOUserStoryTask epoch)
    {
        EpochContent.DestroyChildren();
        foreach (var campaign in epoch.ShownTasks)
            Things.Copy(EpochPrefab, EpochContent).StoryTask = campaign;
    }

    private void ShowOutlook(IStoryTaskManager manager, VOUserStoryTask epoch)
    {
        // The last epoch in front of this one: for the third in the list that is the second. The
        // first has none before it, so its page shows no rewards.
        var before = manager.GetEpochs().TakeWhile(other => other != epoch).LastOrDefault();
        Fill(TxtUnlockables, StroyTaskUnlockables, manager.GetEpochUnlocks(epoch.StoryTaskId));
        Fill(TxtRewards, StoryTaskRewards, before is null ? null : manager.GetEpochRewards(before.StoryTaskId));
    }

    private void Fill(SceneObject heading, SceneObject list, IEnumerable<IReward>? rewards)
    {
        // The number of entries made decides about the heading as well, so a heading never stands
        // over an empty list.
        var hasAny = RewardViewModel.Fill(list, StoryTaskRewardPrefab, rewards).Count > 0;
        heading.SetActive(hasAny);
        list.SetActive(hasAny);
    }
}
