/*
 * Takes one quarry off a supplier for its tap yield, which the base class has counted before
 * Harvest runs, and works out anew the time of a worker who is busy there.
 */
using Tuppets.App;
using Tuppets.Rules;
using Tuppets.Villagers;

namespace Tuppets.Items;

/// <summary>The player has gathered one quarry by hand.</summary>
public class HarvestMaterialSupplierWithoutEnergyCommand(MaterialSupplierDataProvider supplier) : SupplierHarvestCommand(supplier)
{
    public override string CommandName => "harvestMaterialSupplierWithoutEnergy";

    protected override List<ProductCount> GetYield() => Supplier.GetTapYield();

    protected override void Harvest()
    {
        Supplier.QuarriesLeft--;
        // The random reward is asked for only with the last quarry: going from 2 to 1 gives false,
        // from 1 to 0 true.
        _grantRandomReward = Supplier.QuarriesLeft <= 0;

        // Whoever works here has one quarry less to do.
        if (Supplier.Data is { CompletionTime: { } completion } record)
        {
            var option = WorkingOption.GetDurationFactor(record.WorkingOption);
            record.CompletionTime = EpochTime.FromDelta(Work.Help(completion.GetRemainingSeconds(), record.WorkBonus, Supplier.Template.QuarryDuration, option));
        }

        FlyOut();
    }

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        data.Add("instance_id", Supplier.Id);
        data.Add("products", ChangedProducts);
    }
}
