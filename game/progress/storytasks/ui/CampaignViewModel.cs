using Engine;
using Tuppets.App;
using Tuppets.Ui;

namespace Tuppets.Progress;

/// <summary>The page of a chapter: how it is done, and a row for each quest.</summary>
public class CampaignViewModel : ViewModelBehavior
{
    public Label Title = null!;
    public Label Content = null!;
    public SceneObject QuestContent = null!;
    public StoryTaskViewModel StorySubTaskPrefab = null!;
    public ToggleGroup SelectionGroup = null!;

    [NotCopied]
    public VOUserStoryTask? MainTask
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    }

    /// <summary>A tap on a row.</summary>
    public void StoryTaskSelected(SceneObject row) => Select(Binder.FindViewModel(row) as StoryTaskViewModel);

    protected override void Init()
    {
        base.Init();
        // The tribe works on while the window is open.
        AddSubscribtionForCleanup(_bus.Subscribe<StoryTaskDoneMessage>(_ => Refresh()));
    }

    /// <summary>The deepest task below that is still to do, or the task itself.</summary>
    private static VOUserStoryTask Current(VOUserStoryTask task) => task.ShownTasks.FirstOrDefault(part => !part.IsFinished) is { } next ? Current(next) : task;

    private void Refresh()
    {
        QuestContent.DestroyChildren();
        if (MainTask is not { TaskTemplate: { } template } campaign)
            return;
        Title.Text = template.Title;
        Content.Text = campaign.IsFinished ? template.DescriptionDone : template.Description;
        foreach (var quest in campaign.Tasks is null ? [campaign] : campaign.ShownTasks)
            StoryTaskViewModel.Add(StorySubTaskPrefab, QuestContent, SelectionGroup, quest);
        if (campaign is not { Active: true, Tasks: not null })
            return;
        var current = Current(campaign);
        if (QuestContent.AllBelow<StoryTaskViewModel>(true).Find(row => row.StoryTask == current) is { } picked)
            Select(picked);
    }

    private void Select(StoryTaskViewModel? row)
    {
        row?.Selection.IsOn = true;
        var rows = QuestContent.AllBelow<StoryTaskViewModel>(true);
        var share = row is null || rows.Count < 2 ? 0 : (float)rows.IndexOf(row) / (rows.Count - 1);
        // The rows are new, and how far they reach isn't known yet.
        World.System<Interface>().LayoutNow(Object);
        Object.GetBelow<ScrollView>(true)?.VerticalPosition = 1 - share;
    }
}
