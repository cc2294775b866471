/*
 * Answers only what showing a finished task needs: its text, target, icon and the two state flags.
 * The members that measure, act or hold parameters throw NotImplementedException, so a caller that
 * goes through mixed tasks has to check IsFinished before it touches them. Done does nothing, and
 * the events accept handlers without keeping them.
 */
namespace Tuppets.Progress;

/// <summary>Stands for a task that was finished in an earlier session. It can only be shown.</summary>
public class FinishedTask(float target) : ITask
{
    // Nothing is ever told.
    public event TaskProgress? OnTaskProgress
    {
        add { }
        remove { }
    }

    public event TaskFullfilled? OnTaskFullfilled
    {
        add { }
        remove { }
    }

    public Dictionary<string, string> TaskParams
    {
        get => throw new NotImplementedException();
        set => throw new NotImplementedException();
    }

    public DoTaskAction? Action
    {
        get => throw new NotImplementedException();
        set => throw new NotImplementedException();
    }

    public float CurrentProgress => throw new NotImplementedException();

    /// <summary>
    /// Built from the target on both sides, so 5 reads "5/5". It must not use CurrentProgress,
    /// which throws here.
    /// </summary>
    public string ProgressText => FormattableString.Invariant($"{Target}/{Target}");

    public float Target { get; } = target;

    public bool IsFinished => true;

    public float ProgressPercent => throw new NotImplementedException();

    public bool IsActive => false;

    public ITaskIconProvider? IconProvider { get; set; }

    public void AddTrigger(ITaskTrigger trigger) => throw new NotImplementedException();

    public void Done()
    {
    }

    public void UpdateProgress(float newProgress) => throw new NotImplementedException();

    public void DoAction() => throw new NotImplementedException();

    public void Initialize(bool calcStartCount) => throw new NotImplementedException();
}
