/*
 * Keeps the epoch templates and the player's records, and takes each record from its beginning to
 * its end. A StoryTask reward reaches Activate, which starts the record's evaluator; once that is
 * fulfilled, Finish runs StoryTaskDoneCommand, whose rewards may activate the next task. The
 * records come with the user data, and OnStoryTasks joins the templates to whatever records are
 * there by then. Finish also announces a new epoch or the end of the story.
 */
using System.Globalization;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Ui;

namespace Tuppets.Progress;

/// <summary>Runs the life of the story tasks: begun by a reward, measured, finished and paid.</summary>
public partial class StoryTaskManager : InitializableService, IStoryTaskManager
{
    /// <summary>
    /// The type of a task that is fulfilled by finishing other story tasks.
    /// </summary>
    public const string Composite = "composite";

    private readonly StoryTaskService _service;
    private readonly ITaskFactory _taskFactory;
    private List<VOStoryTask>? _templates;
    private List<VOUserStoryTask>? _userTasks;

    /// <summary>
    /// DeInitializeSelf doesn't undo the subscription and the two handlers, so InitializeSelf
    /// needn't set them up again.
    /// </summary>
    public StoryTaskManager(IMessageBus bus, StoryTaskService service, ITaskFactory taskFactory, IRewardManager rewardManager) : base(bus)
    {
        _service = service;
        _taskFactory = taskFactory;
        _ = bus.Subscribe<UserDataReceivedMessage>(message => _userTasks = Sorted(message.UserData.StoryTasks ?? []));
        taskFactory.AddTaskCreationHandler(Composite, CreateCompositeTask);
        rewardManager.AddRewardHandler(RewardType.StoryTask, reward => Activate(reward.GetValueOrDefault("story_task_id", "")));
    }

    public override int PriorityNum => 9;

    /// <summary>
    /// Walks through the epochs and their parts anew on each use; empty while there are no records.
    /// </summary>
    private IEnumerable<VOUserStoryTask> AllRecords => (_userTasks ?? []).SelectMany(epoch => epoch.WithParts());

    public IEnumerable<VOUserStoryTask>? GetUserStoryTasks() => _userTasks;

    public IEnumerable<VOStoryTask>? GetStoryTasks() => _templates;

    /// <summary>
    /// An id without a record counts as not done, and likewise as not active below.
    /// </summary>
    public bool IsStoryTaskDone(string storyTaskId) => FindRecord(storyTaskId) is { IsFinished: true };

    public bool IsStoryTaskActive(string storyTaskId) => FindRecord(storyTaskId) is { IsUnderWay: true };

    public IStoryTask? GetStoryTaskById(string storyTaskId) => _templates?.SelectMany(epoch => epoch.WithParts()).FirstOrDefault(task => task.Id == storyTaskId);

    public IEnumerable<IReward>? GetEpochUnlocks(string storyTaskId)
    {
        var epochs = (_templates ?? []).OrderBy(epoch => epoch.Id, StringComparer.Ordinal).ToList();
        var index = epochs.FindIndex(epoch => epoch.Id == storyTaskId);
        if (index < 0)
            return null;
        // Finishing one epoch opens the next, so what is there on arrival was paid by the epoch
        // before. For e2 among e1, e2 and e3 these are the rewards of e1. The first epoch has none
        // before it: index -1 gives null and so an empty list.
        var onArrival = epochs.ElementAtOrDefault(index - 1)?.Rewards ?? [];
        // Skip(1) leaves out the epoch itself, as its own rewards belong to the arrival in the
        // next one.
        var onTheWay = epochs[index].WithParts().Skip(1).SelectMany(part => part.Rewards ?? []);
        return onArrival.Concat(onTheWay).Where(reward => reward.Type == RewardType.UnlockObject).ToList();
    }

    /// <summary>
    /// Just the epochs are searched, not their parts. An epoch without such rewards gives an empty
    /// list, while an unknown id gives null.
    /// </summary>
    public IEnumerable<IReward>? GetEpochRewards(string storyTaskId) => _templates?.Find(epoch => epoch.Id == storyTaskId) is { } found
        ? (found.Rewards ?? []).FindAll(reward => reward.Type is RewardType.Employee or RewardType.Product)
        : null;

    private VOUserStoryTask? FindRecord(string storyTaskId) => AllRecords.FirstOrDefault(record => record.StoryTaskId == storyTaskId);

    /// <summary>
    /// For "a;b;c" the task needs 3 and counts how many of these are done. Each
    /// StoryTaskDoneMessage for one of them triggers it. Without a "tasks" parameter this throws,
    /// and InitializeRecord then locks the record.
    /// </summary>
    private CountingTask CreateCompositeTask(Dictionary<string, string> taskParams, float startCount, bool active)
    {
        var ids = taskParams["tasks"].Split(';');
        var task = new CountingTask(ids.Length, startCount, active, new FinishStoryTasksProgress(this, ids));
        task.AddTrigger(new FinishStoryTasksTrigger(_bus, ids));
        return task;
    }

    private void Activate(string storyTaskId)
    {
        // The order of the cases matters: a finished record must be caught before the check for a
        // running one, and the last case takes all that is left.
        switch (FindRecord(storyTaskId))
        {
            case null:
                Logger.Log("userTask not found: " + storyTaskId, LogLevel.Warning);
                break;
            case { IsFinished: true }:
                Logger.Log($"[Story]{storyTaskId} is finished and doesn't begin again.", LogLevel.Warning);
                break;
            // It may have begun in an older order of the story.
            case { Active: true, TaskEvaluator.IsActive: true }:
                break;
            // Comes here when the record hasn't begun, or is marked active while its evaluator
            // isn't running. A locked record may have no evaluator.
            case var record:
                record.Active = true;
                record.TaskEvaluator?.Initialize(true);
                break;
        }
    }

    private void Finish(VOUserStoryTask record)
    {
        // Those who hear of its progress may have finished it before its own turn has come.
        if (record.IsFinished)
            return;
        new StoryTaskDoneCommand(record).Execute();
        // An EvoLevel reward marks the step into a new epoch. Otherwise the epoch that holds this
        // record directly in its Tasks is looked up, and the farewell is shown if that epoch is
        // under way and played out.
        if (record.TaskTemplate!.Rewards?.Any(reward => reward.Type == RewardType.EvoLevel) == true)
            AnnounceEpoch(record);
        else if (_userTasks!.Find(epoch => epoch.Tasks?.Contains(record) == true) is { IsUnderWay: true, IsPlayedOut: true } last)
            SayGoodbye(last);
    }

    // No epoch follows that would announce itself.
    private void SayGoodbye(VOUserStoryTask last) => _bus.Publish(new ShowPopupMessage(
        this, typeof(StoryTaskCompletedNotification), [new NotificationButton(Loca.Get("alert_button_ok"), null), ShowStoryButton()], new StoryTaskCompletedNotificationData(last)));

    /// <summary>
    /// The window is requested through Afterwards and not straight from the click, as the popup
    /// with this button is still being dealt with.
    /// </summary>
    private NotificationButton ShowStoryButton() =>
        new(Loca.Get("alert_button_goto_epochview"), _ => PopupManager.Instance!.Afterwards(() => _bus.Publish(StoryTaskWindow.Request(this))));

    private void AnnounceEpoch(VOUserStoryTask finished)
    {
        _bus.Publish(new ShowPopupMessage(
            this,
            typeof(NewEpochUnlockedNotification),
            [new NotificationButton(Loca.Get("alert_button_ok"), null), ShowStoryButton()],
            new NewEpochUnlockedNotifcationData(this)));
        // Levels start at 1 and the index at 0, so finishing the epoch at index 0 leads to level
        // 2. A finished task that is no epoch itself has index -1, and the user's present level is
        // reported instead.
        var position = _userTasks!.IndexOf(finished);
        _bus.Publish(new NewEpochReachedMessage(this, finished, position >= 0 ? position + 2 : ServiceLocator.Get<IUserManager>().User.EvoLevel));
    }

    /// <summary>
    /// A composite with the parts a and b gets "a;b" and the amount "2", and its own Params are
    /// ignored. CreateCompositeTask splits at the same character, so no id may contain a semicolon.
    /// A composite without parts must bring "tasks" in its Params.
    /// </summary>
    private static Dictionary<string, string> GetParams(IStoryTask template) => template is { Type: Composite, SubTasks: { Count: > 0 } parts }
        ? new() { ["tasks"] = string.Join(';', parts.Select(part => part.Id)), [TaskUtils.Amount] = parts.Count.ToString(CultureInfo.InvariantCulture) }
        : template.Params;
}
