/*
 * Marks a story task as finished, sends its id to the server and then pays its rewards, reports it
 * and shows the result.
 */
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Ui;

namespace Tuppets.Progress;

public class StoryTaskDoneCommand(VOUserStoryTask storyTask) : AbstractCommand
{
    public override string CommandName => "storyTaskDone";

    protected override void ExecuteCommand()
    {
        storyTask.FinishedTime = EpochTime.NOW();
        storyTask.TaskEvaluator?.Done();
    }

    protected override void AddTransferData(Dictionary<string, object?> data) => data.Add("story_task_id", storyTask.StoryTaskId);

    // Rewards and message may finish further tasks. The server takes those only after this one.
    protected override void OnCommandAdded()
    {
        // StoryTaskManager sets the template before it listens to the evaluator, so a task
        // finished that way has one.
        var template = storyTask.TaskTemplate!;
        ServiceLocator.Get<IRewardManager>().GrantRewards(template.Rewards);
        // Published after the rewards, so listeners already find them granted. If the template
        // asks for both popup and window, the popup wins.
        MessageBus.Publish(new StoryTaskDoneMessage(this, template));
        if (template.ShowPopup)
            MessageBus.Publish(new ShowPopupMessage(
                this, typeof(StoryTaskCompletedNotification), [new NotificationButton(Loca.Get("alert_button_ok"), null)], new StoryTaskCompletedNotificationData(storyTask)));
        else if (template.ShowWindow)
            MessageBus.Publish(StoryTaskWindow.Request(this));
    }
}
