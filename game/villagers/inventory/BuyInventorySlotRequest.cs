/*
 * Sells one locked slot of a villager. The caller gets the cost from GetPrice and passes it in;
 * running the request opens the slot, and once the command is added, InventorySlotBoughtMessage
 * makes InventoryWidget redraw.
 */
using Tuppets.Core;
using Tuppets.Rules;
using Tuppets.Shop;

namespace Tuppets.Villagers;

/// <summary>Opens a locked slot of a villager for good.</summary>
public class BuyInventorySlotRequest(IEmployeeInventorySlot slot, IEmployeeInventory inventory, IBasePrice price) : BasePaymentRequest<BuyInventorySlotRequest>(price, 1)
{
    public override string CommandName => "buyNextInventorySlot";

    /// <summary>What the next slot of that villager costs.</summary>
    public static IPrice GetPrice(IEmployeeInventory inventory)
    {
        // The price follows from how many slots are still locked, not from which one is bought: a
        // standard inventory gives 3, then 2, then 1. Ask before the slot is opened, as that
        // lowers the count.
        var next = Prices.NextPocket(inventory.Slots.Count(slot => slot.Locked));
        return ServiceLocator.Get<IPaymentManager>().GetBuyOption(FormattableString.Invariant($"unlock_inventory_slot_{next}"));
    }

    protected override void ExecuteCommand()
    {
        base.ExecuteCommand();
        slot.Locked = false;
    }

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        base.AddTransferData(data);
        data.Add("slot_id", slot.Id);
        data.Add("employee_id", inventory.Employee!.Id);
    }

    protected override void OnCommandAdded()
    {
        base.OnCommandAdded();
        MessageBus.Publish(new InventorySlotBoughtMessage(this));
    }
}

public class InventorySlotBoughtMessage(object sender) : MessageBase(sender);
