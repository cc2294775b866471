/*
 * Deletes a building kept in a cave chamber by detaching its stored record.
 */
namespace Tuppets.Server.Cave;

public sealed class DeleteBuildingFromChamber : CaveCommand
{
    public required string building_instance_id;

    public override object? Run()
    {
        Stored(Buildings, building_instance_id).Remove();
        return null;
    }
}
