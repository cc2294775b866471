/*
 * Buys one more slot for a chamber, at a price worked out beforehand by GetPrice from the slots it
 * has. The base request runs first, then MaxSlots goes up by one; a chamber that is no
 * IStorageChamber keeps its record unchanged.
 */
using Tuppets.Rules;
using Tuppets.Shop;

namespace Tuppets.Faith;

public class BuyContainerChamberSlotRequest(IContainerChamber chamber, IPrice price) : BasePaymentRequest<BuyContainerChamberSlotRequest>(price, 1)
{
    public override string CommandName => "buyContainerChamberSlot";

    /// <summary>Each slot that is bought costs more than the one before.</summary>
    public static VOPrice GetPrice(IStorageChamberTemplate template, int maxSlots) =>
        new(Prices.ChamberPlace(template.UnlockSlotPrice, maxSlots, template.InitialFreeSlots), Currency.Premium);

    protected override void ExecuteCommand()
    {
        // The price was fixed when the request was made, so raising MaxSlots afterwards does not
        // alter it.
        base.ExecuteCommand();
        if (chamber is IStorageChamber storage)
            storage.MaxSlots++;
    }

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        base.AddTransferData(data);
        data.Add("container_instance_id", chamber.ContainerInstanceId);
        data.Add("chamber_id", chamber.Id);
    }
}
