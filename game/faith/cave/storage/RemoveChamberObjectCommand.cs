/*
 * Carries the ids that name a discarded object: container, chamber and the object itself, the last
 * under a key that the subclass picks. AbstractStorageChamberModule.Remove makes and executes it
 * only once the object has left the list.
 */
using Tuppets.App;

namespace Tuppets.Faith;

/// <summary>Tells the server that something in the cave was thrown away. Its chamber takes it off the list.</summary>
public abstract class RemoveChamberObjectCommand(IStoredObject stored, IStorageChamberModule chamber, string idKey) : AbstractCommand
{
    /// <summary>
    /// Nothing is left to do here, since the list has changed before the command runs.
    /// </summary>
    protected override void ExecuteCommand()
    {
    }

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        data.Add("container_instance_id", chamber.Data.ContainerInstanceId);
        data.Add("chamber_id", chamber.Data.Id);
        data.Add(idKey, stored.Id);
    }
}

public class RemoveChamberDecoCommand(VOChamberDeco deco, DecoStorageChamberModule chamber) : RemoveChamberObjectCommand(deco, chamber, "decoration_instance_id")
{
    public override string CommandName => "deleteDecoFromChamber";
}

public class RemoveChamberBuildingCommand(VOChamberBuilding building, EventStorageChamberModule chamber) : RemoveChamberObjectCommand(building, chamber, "building_instance_id")
{
    public override string CommandName => "deleteBuildingFromChamber";
}
