/*
 * Ties a row to a story task: the StoryTask setter moves the progress subscription from the old
 * evaluator to the new one and then has the derived row draw itself. Progress redraws through the
 * same Refresh.
 */
using Engine;
using Tuppets.Ui;

namespace Tuppets.Progress;

/// <summary>Shows a story task and follows its progress.</summary>
public abstract class QuestRow : ViewModelBehavior
{
    [NotCopied]
    public VOUserStoryTask? StoryTask
    {
        get;
        set
        {
            // Compared before the field changes. Setting the same task again redraws the row but
            // doesn't call OnNewTask.
            var isNew = field != value;
            field?.TaskEvaluator?.OnTaskProgress -= OnProgress;
            field = value;
            value?.TaskEvaluator?.OnTaskProgress += OnProgress;
            if (value?.TaskTemplate is null)
                return;
            Refresh(value);
            if (isNew)
                OnNewTask(value);
        }
    }

    /// <param name="task">It has its template.</param>
    protected abstract void Refresh(VOUserStoryTask task);

    protected abstract void OnNewTask(VOUserStoryTask task);

    protected virtual void OnProgress(object sender, TaskEventArgs args) => Refresh(StoryTask!);

    /// <summary>
    /// Setting null ends the subscription, so an evaluator that lives on doesn't call a destroyed
    /// row.
    /// </summary>
    protected override void OnDestroyed() => StoryTask = null;
}
