/*
 * Harvests by releasing the workers, taking the yield, clearing the potions and letting the goods
 * fly out.
 */
using Tuppets.Villagers;

namespace Tuppets.Items;

/// <summary>Takes from a worker what he has gathered.</summary>
public class HarvestMaterialSupplierCommand(MaterialSupplierDataProvider supplier) : SupplierHarvestCommand(supplier)
{
    private List<EmployeeWorkTime> _workTimes = [];

    public override string CommandName => "harvestMaterialSupplier";

    protected override List<ProductCount> GetYield() => Supplier.GetWorkerYield();

    protected override void Harvest()
    {
        // Kept because AddTransferData sends them; until Harvest has run, the list is empty.
        _workTimes = Supplier.ReleaseWorkers();
        TakeAll();
        Supplier.PotionIds = null;
        // Comes after the potions are cleared, so that the effect is checked against none.
        Supplier.CheckPotionParticleEffect();
        FlyOut();
    }

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        data.Add("instance_id", Supplier.Id);
        data.Add("work_times", _workTimes);
        data.Add("products", ChangedProducts);
    }
}
