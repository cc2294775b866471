using Tuppets.App;
using Tuppets.Villagers;

namespace Tuppets.Animals;

/// <summary>Gives up what grows; the seeds are lost.</summary>
public class CancelSeedCommand(FieldDataProvider plot) : AbstractCommand
{
    private List<EmployeeWorkTime> _workTimes = [];

    public override string CommandName => "cancelSeed";

    protected override void ExecuteCommand()
    {
        _workTimes = plot.ReleaseWorkers();
        plot.SetSeed(null);
    }

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        data.Add("instance_id", plot.Id);
        data.Add("work_times", _workTimes);
    }
}
