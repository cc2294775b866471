/*
 * Finishes a sacrifice at once for a price, giving FinishNowRequest access to the slot's end
 * through CompletionTime.
 */
using Tuppets.App;
using Tuppets.Shop;

namespace Tuppets.Faith;

public class AccelerateSacrificeRequest(ISacrificeSlot slot, IPrice price) : FinishNowRequest<AccelerateSacrificeRequest>(price)
{
    public override string CommandName => "buyAccelerateSacrifice";

    protected override EpochTime? CompletionTime
    {
        get => slot.CompletionTime;
        set => slot.CompletionTime = value;
    }

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        base.AddTransferData(data);
        // This is the altar's id, not the slot's.
        data.Add("instance_id", slot.BuildingInstanceId);
    }
}
