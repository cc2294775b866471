/*
 * Releases the workers first and keeps their work times, which AddTransferData passes on, then
 * clears the end of the work and removes the entity.
 */
using Tuppets.App;
using Tuppets.Villagers;

namespace Tuppets.Buildings;

/// <summary>Takes a site down. What was brought there is lost.</summary>
public class CancelConstructionCommand(ConstructionDataProvider site) : AbstractCommand
{
    private List<EmployeeWorkTime>? _workTimes;

    public override string CommandName => "cancelConstruction";

    protected override void ExecuteCommand()
    {
        _workTimes = site.ReleaseWorkers();
        site.Data.CompletionTime = null;
        // Played before the removal, since the effect takes its place from the owner's cells.
        site.PlayEffect(ConstructionDataProvider.DustEffect);
        site.Owner.EntityManager.RemoveEntity(site.Owner);
    }

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        data.Add("instance_id", site.Id);
        data.Add("work_times", _workTimes);
    }
}
