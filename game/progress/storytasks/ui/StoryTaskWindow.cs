/*
 * Switches between two swipe lists, one with epochs and one with the chapters of a single epoch.
 * Whether StoryTaskContainer is active tells which of them is shown, and both Init and
 * OnCloseClicked go by it. Init fetches the epochs, jumps to the one under way and, if a chapter
 * was asked for or left open, goes on to FocusStoryTask. The lists then call back to fill their
 * pages, and these callbacks also choose the pictures. All changes of the postcard go through
 * ShowPostcard, which loads and releases its sprite.
 */
using System.Collections;
using Engine;
using Tuppets.Ui;

namespace Tuppets.Progress;

/// <summary>The tribe's story: a page for each epoch, and behind its chapters a page for each of those.</summary>
public class StoryTaskWindow : BaseWindow<StoryTaskWindowAction>
{
    private const float FadeSeconds = 1;

    public SwipeListConfig SwipeListConfig = null!;
    public SwipeListConfig EpochSwipeListConfig = null!;
    public SceneObject StoryTaskContainer = null!;
    public SceneObject EpochContainer = null!;
    public SceneObject ReturnButton = null!;
    public Picture _imgEpoch = null!;
    public Picture _imgCampaign = null!;
    public Picture Postcard = null!;

    private SwipeListContentProvider<CampaignViewModel, VOUserStoryTask> _campaignPages = null!;
    private SwipeListContentProvider<EpochViewModel, VOUserStoryTask> _epochPages = null!;
    private IStoryTaskManager _storyTaskManager = null!;
    private List<VOUserStoryTask> _epochTasks = [];
    private List<VOUserStoryTask> _campaigns = [];
    /// <summary>
    /// The epoch under way when Init last ran, not the page in view.
    /// </summary>
    private int _currentEpoch;
    private Routine? _currentFadeAnim;

    /// <summary>The message that opens it.</summary>
    public static Navigate Request(object sender) => new(sender, typeof(StoryTaskWindow), NavigateAction.Show, WindowMode.RessourcesUsable);

    public void OnStoryTaskButtonClicked(VOUserStoryTask storyTask) => FocusStoryTask(storyTask);

    public void FocusStoryTask(VOUserStoryTask storyTask)
    {
        ShowCampaigns(true);
        if (FindEpoch(storyTask) is not { } epoch)
            return;
        _campaigns = [.. epoch.ShownTasks];
        _campaignPages.UpdateData(_campaigns);
        SwipeListConfig.UpdateDataProvider(_campaignPages);
        // A chapter that isn't among the shown ones has index -1, which becomes the first page.
        // The jump comes after the list has its new pages.
        _campaignPages.JumpToPage(Math.Max(0, _campaigns.IndexOf(storyTask)));
    }

    public void OnReturnToEpoch() => ShowCampaigns(false);

    public override void OnCloseClicked()
    {
        // From a chapter, closing leads back to the epochs first; only from there does it close
        // the window.
        if (StoryTaskContainer.ActiveSelf)
            OnReturnToEpoch();
        else
            base.OnCloseClicked();
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        _storyTaskManager = _serviceLocator.GetService<IStoryTaskManager>();
        // A page that is reset lets go of its task. A chapter's page also removes its rows then.
        _campaignPages = new(SwipeListConfig) { UpdateDelegate = UpdateCampaign, ResetDelegate = static (page, _) => page.MainTask = null };
        _epochPages = new(EpochSwipeListConfig) { UpdateDelegate = UpdateEpoch, ResetDelegate = static (page, _) => page.StoryTask = null };
        _epochPages.OnSubsetChanged += (_, _) => ShowEpochPicture();
    }

    protected override void Init()
    {
        base.Init();
        _epochTasks = _storyTaskManager.GetEpochs();
        // With no epoch under way the search gives -1, and the window opens at the first.
        var current = Math.Max(0, _epochTasks.FindIndex(epoch => epoch.IsUnderWay));
        // A chapter that was left open is found again by its id, also after a reload; a new epoch comes first, though.
        var leftAt = StoryTaskContainer.ActiveSelf && current == _currentEpoch ? _campaigns.ElementAtOrDefault(_campaignPages.CurrentPageIndex)?.StoryTaskId : null;
        // Stored only after the comparison above, which needs the value from the last time.
        _currentEpoch = current;
        // Has to follow the search for the open chapter, because it switches off the container
        // that the search looks at.
        ShowCampaigns(false);
        // Emptied so that ShowEpochPicture finds a difference and sets picture, postcard and fade
        // anew, even for the same epoch.
        _imgEpoch.Sprite = null;
        _epochPages.UpdateData(_epochTasks);
        EpochSwipeListConfig.UpdateDataProvider(_epochPages);
        _epochPages.JumpToPage(current);
        // A chapter that was asked for goes before one that was left open.
        if ((_windowAction?.StoryTask ?? _epochTasks.SelectMany(epoch => epoch.ShownTasks).FirstOrDefault(task => task.StoryTaskId == leftAt)) is { } campaign)
            FocusStoryTask(campaign);
        // A request counts once. If it stayed, the next Init would jump to the same chapter again.
        _windowAction = null;
    }

    /// <summary>
    /// Compares the task objects themselves and looks only at the direct parts of an epoch, so a
    /// quest deeper down finds none.
    /// </summary>
    private VOUserStoryTask? FindEpoch(VOUserStoryTask campaign) => _epochTasks.Find(epoch => epoch.Tasks?.Contains(campaign) == true);

    private void ShowCampaigns(bool shown)
    {
        EpochContainer.SetActive(!shown);
        StoryTaskContainer.SetActive(shown);
        ReturnButton.SetActive(shown);
        // The chapters may have changed the postcard, so the epoch's own comes back.
        if (!shown)
            ShowPostcard(_imgEpoch.Sprite);
    }

    private void UpdateEpoch(EpochViewModel page, VOUserStoryTask epoch, int index)
    {
        page.StoryTaskManager = _storyTaskManager;
        page.StoryTask = epoch;
    }

    private void UpdateCampaign(CampaignViewModel page, VOUserStoryTask campaign, int index)
    {
        // A chapter shows the picture of its epoch, not its own.
        _imgCampaign.Sprite = FindEpoch(campaign)?.GetIcon();
        ShowPostcard(_imgCampaign.Sprite);
        page.MainTask = campaign;
    }

    private void ShowEpochPicture()
    {
        var picture = _epochTasks.ElementAtOrDefault(_epochPages.CurrentPageIndex)?.GetIcon();
        // The visible pages can change while the picture stays the same; without this check the
        // fade would start over.
        if (picture == _imgEpoch.Sprite)
            return;
        _imgEpoch.Sprite = picture;
        ShowPostcard(picture);
        // Two fades at once would both set the transparency.
        _currentFadeAnim?.Stop();
        _currentFadeAnim = StartRoutine(FadeIn());
    }

    /// <summary>The postcards bear the names of the medals. They are large, so only one is kept.</summary>
    private void ShowPostcard(Sprite? medal)
    {
        var before = Postcard.Sprite;
        // Names are compared because the postcard is a different sprite from the medal: a medal
        // named "m2" loads Pictures/m2. Without a medal the old postcard stays.
        if (medal is null || medal.Name == before?.Name)
            return;
        // The new postcard is in place before the old one is released, so the picture doesn't hold
        // a released sprite.
        Postcard.Sprite = World.Assets.Load<Sprite>("Pictures/" + medal.Name);
        if (before != null)
            World.Assets.Release(before);
    }

    private IEnumerator FadeIn()
    {
        for (var elapsed = 0f; elapsed < FadeSeconds; elapsed += World.Time.Delta)
        {
            // The opacity is the share of the time gone by: 0.25 after a quarter of FadeSeconds.
            _imgEpoch.Color = _imgEpoch.Color.WithAlpha(elapsed / FadeSeconds);
            yield return null;
        }
    }
}

/// <param name="storyTask">The chapter at which the window opens.</param>
public class StoryTaskWindowAction(VOUserStoryTask storyTask) : BaseWindowAction
{
    public VOUserStoryTask StoryTask { get; } = storyTask;
}
