/*
 * Draws a chapter's picture, title and check mark at the moment StoryTask is set, and passes a tap
 * to the window above. It follows no later change: the epoch's page makes new cards instead.
 */
using Engine;
using Tuppets.Ui;

namespace Tuppets.Progress;

/// <summary>The card of a chapter on its epoch's page.</summary>
public class StoryTaskButtonViewModel : ViewModelBehavior
{
    public Picture? Image;
    public Label? Title;
    public SceneObject IconCheck = null!;

    [NotCopied]
    public VOUserStoryTask? StoryTask
    {
        get;
        set
        {
            field = value;
            Image?.Sprite = value?.TaskTemplate is { } template ? IconUtils.GetIcon(template.Icon) : null;
            Title?.Text = value?.TaskTemplate?.Title ?? "";
            IconCheck.SetActive(value is { IsFinished: true });
        }
    }

    public void OnClick()
    {
        if (StoryTask != null)
            Object.GetAbove<StoryTaskWindow>()?.OnStoryTaskButtonClicked(StoryTask);
    }
}
