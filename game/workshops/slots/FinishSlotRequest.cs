using Tuppets.App;
using Tuppets.Shop;

namespace Tuppets.Workshops;

/// <summary>Buys the rest of a started job, also of one that nobody works at.</summary>
public abstract class FinishSlotRequest<T>(IBasePrice price, IWorkSlot slot) : FinishNowRequest<T>(price)
    where T : FinishSlotRequest<T>
{
    /// <summary>The name under which the slot's id travels.</summary>
    protected virtual string SlotKey => "slot_id";

    protected override EpochTime? CompletionTime
    {
        get => slot.CompletionTime;
        set => slot.CompletionTime = value;
    }

    protected override bool IsWorthBuying => slot.HasWorkLeft();

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        base.AddTransferData(data);
        data.Add("building_instance_id", slot.BuildingInstanceId);
        data.Add(SlotKey, slot.Id);
    }
}
