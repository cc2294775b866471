/*
 * Sends the place, rotation and scale from the record, not from the entity, so the provider has to
 * write the position into the record before it executes the command.
 */
using Tuppets.App;
using Tuppets.Villagers;

namespace Tuppets.Park;

/// <summary>Tells the server where an object stands now.</summary>
public class UpdateEntityCommand(string name, ParkObjectDataProvider dataProvider, bool premiumMove) : AbstractCommand
{
    public override string CommandName => name;

    /// <summary>
    /// Stays null unless the caller sets it, and is then sent as null.
    /// </summary>
    public IEnumerable<EmployeeWorkTime>? WorkTimes { get; set; }

    /// <summary>
    /// Nothing to do locally: the entity already stands where the record says.
    /// </summary>
    protected override void ExecuteCommand()
    {
    }

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        var record = dataProvider.Data;
        data.Add("cell_x", record.cell_x);
        data.Add("cell_y", record.cell_y);
        data.Add("rotation", record.Rotation);
        data.Add("scale", record.Scale);
        data.Add("instance_id", record.id);
        data.Add("flipped", record.flipped);
        data.Add("work_times", WorkTimes);
        data.Add("premium_move", premiumMove ? 1 : 0);
    }
}
