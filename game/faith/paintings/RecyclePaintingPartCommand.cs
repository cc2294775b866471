/*
 * Grants the recycle rewards of the part in a box, removes the box from the cave and announces the
 * change. RecyclePaintingBox creates it for a box it has found in the chamber.
 */
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Progress;

namespace Tuppets.Faith;

/// <summary>Trades a box in for what its part is worth.</summary>
public class RecyclePaintingPartCommand(VOPaintingBox box, VOPaintingsChamber chamber) : AbstractCommand
{
    public override string CommandName => "recyclePaintingPart";

    protected override void ExecuteCommand()
    {
        var paintings = ServiceLocator.Get<IPaintingsManager>();
        // An unknown part passes null as the rewards, and the box is still removed.
        ServiceLocator.Get<IRewardManager>().GrantRewards(paintings.GetPartTemplate(box.PartId)?.RecycleRewards);
        paintings.RemovePaintingBox(box.PaintingBoxId, box.PartId);
        MessageBus.Publish(new PaintingBoxWarehouseChangedMessage(this));
    }

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        data.Add("container_instance_id", chamber.ContainerInstanceId);
        // Read from the box object, which keeps its ids after leaving the chamber's list.
        data.Add("part_id", box.PartId);
        data.Add("painting_box_id", box.PaintingBoxId);
    }
}
