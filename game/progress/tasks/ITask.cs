namespace Tuppets.Progress;

public delegate void TaskProgress(object sender, TaskEventArgs args);

public delegate void TaskFullfilled(object sender, TaskEventArgs args);

/// <summary>Leads the player to where a task can be worked on.</summary>
public delegate void DoTaskAction(ITask task);

public class TaskEventArgs(ITask task) : EventArgs
{
    public ITask Task { get; } = task;
}

/// <summary>A goal: something that is measured reaches a number.</summary>
public interface ITask
{
    event TaskProgress? OnTaskProgress;

    /// <summary>Told again with every measure while the task is fulfilled.</summary>
    event TaskFullfilled? OnTaskFullfilled;

    void AddTrigger(ITaskTrigger trigger);

    /// <summary>Ends the task for good, without telling anybody.</summary>
    void Done();

    void UpdateProgress(float newProgress);

    void DoAction();

    /// <param name="calcStartCount">True to count from now on; false to keep the count that the task was made with.</param>
    void Initialize(bool calcStartCount);

    Dictionary<string, string> TaskParams { get; set; }

    DoTaskAction? Action { get; set; }

    float CurrentProgress { get; }

    string ProgressText { get; }

    /// <summary>How much is to be reached beyond the start count.</summary>
    float Target { get; }

    bool IsFinished { get; }

    float ProgressPercent { get; }

    bool IsActive { get; }

    ITaskIconProvider? IconProvider { get; set; }
}
