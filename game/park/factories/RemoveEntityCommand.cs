/*
 * Removes the entity through its own entity manager and names it to the server by the provider's
 * id, which a kind may override.
 */
using Tuppets.App;

namespace Tuppets.Park;

/// <summary>Takes an object out of the park.</summary>
public class RemoveEntityCommand(string name, ParkObjectDataProvider dataProvider) : AbstractCommand
{
    public override string CommandName => name;

    protected override void ExecuteCommand() => dataProvider.Owner.EntityManager.RemoveEntity(dataProvider.Owner);

    protected override void AddTransferData(Dictionary<string, object?> data) => data.Add("instance_id", dataProvider.Id);
}
