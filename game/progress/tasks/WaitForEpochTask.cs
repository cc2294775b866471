using Tuppets.App;

namespace Tuppets.Progress;

/// <summary>Holds the story until the game has an epoch to go on with. It is measured only when it is loaded or begins.</summary>
public class WaitForEpochTask(float target, float startCount, bool active, IGameConstants constants) : Task(target, startCount, active)
{
    public const string TaskType = "evolevelWait";

    public int TargetEpoch { get; } = (int)target;

    public int TaskEpoch { get; } = (int)startCount;

    /// <summary>The handler that research registers for <see cref="TaskType"/>.</summary>
    public static CreateTaskHandler Handler(IGameConstants constants) => (taskParams, _, active) =>
        new WaitForEpochTask(TaskUtils.GetNumber(taskParams, "target_evolevel"), TaskUtils.GetNumber(taskParams, "start_evolevel"), active, constants);

    protected override float CalcInitialStartCount() => TaskEpoch;

    protected override float Evaluate() => TaskEpoch + constants.GetNumber("evolevel_client_max");
}
