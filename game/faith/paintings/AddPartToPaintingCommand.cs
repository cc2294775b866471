/*
 * Moves a part from a box to its painting, then announces the change and tells the server.
 * PaintingsManager creates it only after checking that the part is still missing and the box
 * exists.
 */
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Progress;

namespace Tuppets.Faith;

/// <summary>Paints what a box holds on the wall.</summary>
public class AddPartToPaintingCommand(VOPainting painting, string paintingBoxId, string partId, VOPaintingsChamber chamber) : AbstractCommand
{
    public override string CommandName => "addPartToPainting";

    protected override void ExecuteCommand()
    {
        var paintings = ServiceLocator.Get<IPaintingsManager>();
        // The box goes even if PutInPlace then finds the part already added, so that check must
        // come first.
        paintings.RemovePaintingBox(paintingBoxId, partId);
        PaintingsManager.PutInPlace(painting, paintings.GetPaintingTemplate(painting.Id)!, partId, ServiceLocator.Get<IRewardManager>());
        MessageBus.Publish(new PaintingBoxWarehouseChangedMessage(this));
        MessageBus.Publish(new ShowPaintingMessage(this, painting.Id));
    }

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        data.Add("container_instance_id", chamber.ContainerInstanceId);
        data.Add("painting_id", painting.Id);
        data.Add("part_id", partId);
    }
}
