/*
 * Draws one quest and unfolds its parts as more rows of this class. Add makes the rows, and it
 * must hand over the template and the toggle group before it sets StoryTask: that setter calls
 * OnNewTask, which may unfold the row at once, and unfolding copies the template. In this way a
 * quest under way opens down to the deepest parts under way.
 */
using Engine;
using Tuppets.App;

namespace Tuppets.Progress;

/// <summary>A quest on its chapter's page. Its own parts unfold below it, as rows of the same kind.</summary>
public class StoryTaskViewModel : QuestRow
{
    public Label Title = null!;
    public Label Progress = null!;
    public SceneObject Lock = null!;
    public SceneObject Check = null!;
    public Picture Icon = null!;
    public Toggle Selection = null!;
    public SceneObject ShowSubTasksButton = null!;
    public SceneObject ShowSubTasksButtonExpanded = null!;
    public SceneObject SubTaskContainer = null!;

    // A template can't name itself, so each row hands it on.
    private StoryTaskViewModel StorySubTaskPrefab { get; set; } = null!;

    public static void Add(StoryTaskViewModel template, SceneObject list, ToggleGroup? group, VOUserStoryTask task)
    {
        var row = Things.Copy(template, list);
        row.StorySubTaskPrefab = template;
        // A toggle joins its group when it is enabled.
        row.Selection.Enabled = false;
        row.Selection.Group = group;
        row.Selection.Enabled = true;
        row.StoryTask = task;
    }

    public void ShowSubTasks() => Toggle(true);

    public void HideSubTasks() => Toggle(false);

    public void Toggle(bool on)
    {
        // A quest with no list of parts, or an empty one, can't unfold, and its buttons stay as
        // they are.
        if (StoryTask is not { Tasks.Count: > 0 } task)
            return;
        // Cleared both ways, so unfolding twice doesn't double the rows.
        SubTaskContainer.DestroyChildren();
        foreach (var part in on ? task.ShownTasks : [])
            Add(StorySubTaskPrefab, SubTaskContainer, Selection.Group, part);
        SubTaskContainer.SetActive(on);
        ShowSubTasksButtonExpanded.SetActive(on);
        ShowSubTasksButton.SetActive(!on);
    }

    protected override void Refresh(VOUserStoryTask task)
    {
        Title.Text = task.TaskTemplate!.Title;
        // Just one of check mark, icon and lock is visible, because finished, under way and locked
        // exclude each other.
        Check.SetActive(task.IsFinished);
        Icon.Sprite = task.GetIcon();
        Icon.Object.SetActive(task.IsUnderWay);
        Lock.SetActive(task.IsLocked);
        // Only a quest without a list of parts shows a count; otherwise the rows below show how
        // far it is.
        Progress.Object.SetActive(task.Tasks is null);
        Progress.Text = task.TaskEvaluator?.ProgressText ?? "";
    }

    /// <summary>
    /// This runs only for a different task, so redrawing on progress leaves the row folded or
    /// unfolded as the player has it.
    /// </summary>
    protected override void OnNewTask(VOUserStoryTask task) => Toggle(task.IsUnderWay);
}
