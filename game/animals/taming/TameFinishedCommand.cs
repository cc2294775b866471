using Tuppets.App;
using Tuppets.Villagers;

namespace Tuppets.Animals;

/// <summary>The job's time stays in the record: so the animal stands still, and takes no other worker.</summary>
public class TameFinishedCommand(TameModule tameModule) : AbstractCommand
{
    private List<EmployeeWorkTime> _workTimes = [];

    public override string CommandName => "tameFinished";

    protected override void ExecuteCommand()
    {
        tameModule.Animal.Data.Tamed = true;
        _workTimes = tameModule.ReleaseWorkers();
    }

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        data.Add("instance_id", tameModule.Animal.Id);
        data.Add("work_times", _workTimes);
    }
}
