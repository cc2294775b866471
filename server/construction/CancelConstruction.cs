/*
 * Cancels a construction by releasing its workers and then deleting the site. The workers go first
 * because their workplace is found by the site's id.
 */
using Tuppets.Server.Calls;
using Tuppets.Server.WorkingPlaces;

namespace Tuppets.Server.Construction;

public sealed class CancelConstruction : Command
{
    public required string instance_id;
    public WorkTime[]? work_times;

    public override object? Run()
    {
        Workers.ReleaseAll(Player, Workplaces.Find(Player, "construction", instance_id), work_times);
        Player.Documents.Remove("constructions", instance_id);
        return null;
    }
}
