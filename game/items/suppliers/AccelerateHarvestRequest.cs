/*
 * Finishes the work at a supplier early for a price: the end time is read from the supplier and
 * written to its data, and its id joins the transfer data.
 */
using Tuppets.App;
using Tuppets.Shop;

namespace Tuppets.Items;

public class AccelerateHarvestRequest(IBasePrice price, MaterialSupplierDataProvider supplier) : FinishNowRequest<AccelerateHarvestRequest>(price)
{
    public override string CommandName => "buyAccelerateHarvest";

    protected override EpochTime? CompletionTime
    {
        get => supplier.CompletionTime;
        set => supplier.Data.CompletionTime = value;
    }

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        base.AddTransferData(data);
        data.Add("instance_id", supplier.Id);
    }
}
