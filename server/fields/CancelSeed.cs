/*
 * Gives up what grows in a field; the seed doesn't return to the stock.
 */
using Tuppets.Server.Calls;
using Tuppets.Server.WorkingPlaces;

namespace Tuppets.Server.Fields;

public sealed class CancelSeed : Command
{
    public required string instance_id;
    public WorkTime[]? work_times;

    public override object? Run()
    {
        // The workers leave first, because Clear wipes the seed and the times that describe their
        // work.
        Workers.ReleaseAll(Player, Workplaces.Find(Player, "field", instance_id), work_times);
        new Field(Player.Object("fields", instance_id)).Clear();
        return null;
    }
}
