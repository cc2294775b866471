/*
 * Creates a chamber from its template, puts it into the record of a cave and sends along the ids
 * of both.
 */
using Tuppets.App;

namespace Tuppets.Faith;

/// <summary>Adds a chamber to the record of a cave that isn't built yet.</summary>
public class CreateContainerChamberCommand(VOContainer container, IContainerChamberTemplate chamberTemplate) : AbstractCommand
{
    public override string CommandName => "createChamber";

    protected override void ExecuteCommand()
    {
        // Only the record changes here. The module for the chamber is added when ContainerFactory
        // builds the entity from that record.
        var chamber = VOContainerChamber.Create(chamberTemplate, container);
        (chamber as VOPaintingsChamber)?.FirstActionRequired = true;
        container.Chambers.Add(chamber);
    }

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        data.Add("container_instance_id", container.id);
        data.Add("chamber_id", chamberTemplate.Id);
    }
}
