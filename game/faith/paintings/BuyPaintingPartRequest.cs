/*
 * Buys a missing painting part directly, without a box. The base class handles the payment, and
 * the paintings manager then puts the part on the wall.
 */
using Tuppets.Core;
using Tuppets.Shop;

namespace Tuppets.Faith;

public class BuyPaintingPartRequest(string partId, IPrice price) : BasePaymentRequest<BuyPaintingPartRequest>(price, 1)
{
    private readonly IPaintingsManager _paintings = ServiceLocator.Get<IPaintingsManager>();

    public override string CommandName => "buyPaintingPart";

    // A second question for the same part may have waited behind the first.
    protected override void ValidateExecution()
    {
        // The base validation is reached only while the part can still be added.
        if (_paintings.PartUsable(partId))
            base.ValidateExecution();
    }

    protected override void ExecuteCommand()
    {
        // The payment step runs before the part is added.
        base.ExecuteCommand();
        _paintings.AddPaintingPartToPainting(partId);
    }

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        base.AddTransferData(data);
        data.Add("container_instance_id", _paintings.PaintingsChamber?.ContainerInstanceId);
        data.Add("part_id", partId);
    }
}
