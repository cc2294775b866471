using Tuppets.App;
using Tuppets.Villagers;

namespace Tuppets.Animals;

/// <summary>The weapon has hit: the animal lies there, and the hunter is free.</summary>
public class ExecuteHuntCommand(EmployeeDataProvider employee, HuntingTarget target) : AbstractCommand
{
    private List<EmployeeWorkTime> _workTimes = [];

    public override string CommandName => "executeHunt";

    /// <summary>Nothing happens when the hunter was called off meanwhile.</summary>
    protected override void ValidateExecution()
    {
        if (target.Animal.Alive && target.GetWorkers().Contains(employee))
            ExecutionValidated();
    }

    protected override void ExecuteCommand()
    {
        target.Kill();
        _workTimes = target.ReleaseWorkers();
    }

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        data.Add("instance_id", target.WorkingPlaceId);
        data.Add("work_times", _workTimes);
        data.Add("cell_x", target.Owner.Spatial.Cell.X);
        data.Add("cell_y", target.Owner.Spatial.Cell.Y);
    }
}
