/*
 * Compares a raw measure with a goal that lies Target beyond the start count. Initialize activates
 * the task and measures once; after that each trigger measures again through Evaluate and
 * UpdateProgress, which raises the events. Done takes the triggers away and puts the progress on
 * the goal.
 */
namespace Tuppets.Progress;

public abstract class Task(float target, float startCount, bool active) : ITask
{
    private readonly List<ITaskTrigger> _triggers = [];

    public event TaskProgress? OnTaskProgress;

    public event TaskFullfilled? OnTaskFullfilled;

    public virtual Dictionary<string, string> TaskParams { get; set; } = [];

    public virtual DoTaskAction? Action { get; set; }

    public virtual float CurrentProgress { get; private set; }

    public virtual string ProgressText => FormattableString.Invariant($"{CurrentProgress - startCount}/{Target}");

    public virtual float Target { get; } = target;

    /// <summary>
    /// With a start count of 12 and a target of 5 this takes a measure of 17, and the text then
    /// reads "5/5".
    /// </summary>
    public virtual bool IsFinished => CurrentProgress >= Target + startCount;

    /// <summary>
    /// A fraction and not a number out of a hundred: a measure of 15 gives (15 - 12) / 5 = 0.6. It
    /// is not capped at 1.
    /// </summary>
    public virtual float ProgressPercent => (CurrentProgress - startCount) / Target;

    public virtual bool IsActive => active;

    public virtual ITaskIconProvider? IconProvider { get; set; }

    public virtual void AddTrigger(ITaskTrigger trigger)
    {
        trigger.OnTrigger = OnTrigger;
        _triggers.Add(trigger);
    }

    public virtual void Done()
    {
        foreach (var trigger in _triggers)
            trigger.Remove();
        _triggers.Clear();
        // Set directly and not through UpdateProgress, which would raise the events.
        CurrentProgress = Target + startCount;
        active = false;
    }

    public virtual void UpdateProgress(float newProgress)
    {
        if (newProgress != CurrentProgress)
        {
            CurrentProgress = newProgress;
            OnTaskProgress?.Invoke(this, new TaskEventArgs(this));
        }
        if (IsFinished)
            OnTaskFullfilled?.Invoke(this, new TaskEventArgs(this));
    }

    public virtual void DoAction() => Action?.Invoke(this);

    public virtual void Initialize(bool calcStartCount)
    {
        active = true;
        // The start count has to be settled before the measure, because UpdateProgress checks
        // IsFinished against it.
        if (calcStartCount)
            startCount = CalcInitialStartCount();
        UpdateProgress(Evaluate());
    }

    /// <summary>From where to count when the task begins now.</summary>
    protected abstract float CalcInitialStartCount();

    /// <summary>Measures.</summary>
    protected abstract float Evaluate();

    private void OnTrigger()
    {
        // Triggers are attached when the task is made, so they can fire before it has begun.
        if (active)
            UpdateProgress(Evaluate());
    }
}

/// <summary>Gets what it measures from elsewhere.</summary>
public class CountingTask(float target, float startCount, bool active, ITaskProgress progress) : Task(target, startCount, active)
{
    protected override float CalcInitialStartCount() => progress.CalcStartCount();

    protected override float Evaluate() => progress.CalcProgress();
}
