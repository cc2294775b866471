using Tuppets.Core;

namespace Tuppets.Progress;

/// <summary>How many parts of a chapter or epoch are finished, whenever that was.</summary>
public class FinishStoryTasksProgress(IStoryTaskManager manager, IReadOnlyList<string> ids) : ITaskProgress
{
    public virtual float CalcProgress() => ids.Count(manager.IsStoryTaskDone);

    public virtual float CalcStartCount() => 0;
}

public class FinishStoryTasksTrigger : BaseTaskTrigger
{
    public FinishStoryTasksTrigger(IMessageBus bus, IReadOnlyList<string> ids)
    {
        AddSubscription(bus.Subscribe<StoryTaskDoneMessage>(message =>
        {
            if (ids.Contains(message.Task.Id))
                Trigger();
        }));
    }
}
