/*
 * Harvests all that is left of a supplier at one blow, for energy. The base class counts the yield
 * first and then calls Harvest, which releases the workers and starts a coroutine; the goods fly
 * out and the quarries go to zero only when the strike is over. The work times from the release
 * are kept for the transfer data.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Tuppets.View;
using Tuppets.Villagers;

namespace Tuppets.Items;

/// <summary>Lightning takes all that is left.</summary>
public class HarvestMaterialSupplierWithEnergyCommand(MaterialSupplierDataProvider supplier, float energyBefore, float energyNeeded)
    : HarvestMaterialSupplierWithoutEnergyCommand(supplier)
{
    private const float StrikeSeconds = 1;

    private List<EmployeeWorkTime> _workTimes = [];

    public override string CommandName => "harvestMaterialSupplierWithEnergy";

    protected override List<ProductCount> GetYield() => Supplier.GetEnergyYield();

    protected override void Harvest()
    {
        _workTimes = Supplier.ReleaseWorkers();
        CoroutineStarter.StartCoroutine(PlayEffect());
    }

    protected virtual IEnumerator PlayEffect()
    {
        var entity = Supplier.Owner;
        MessageBus.Publish(new EffectMessage(this, new ParticleVisualEffect(entity.Spatial.OccupiedCells.MiddleAt(0), Vector3.Zero, "ManaStrikeEffect", null)));
        yield return Wait.Seconds(StrikeSeconds);

        // The game may have been loaded anew meanwhile.
        if (entity.GetModule<HarvestMaterialSupplierModule>() is not { } module)
            yield break;
        // While set, this flag makes HasJob refuse workers, as QuarriesLeft doesn't drop before
        // TakeAll. It is cleared first because TakeAll may remove the entity.
        module.HarvestingWithEnergy = false;
        FlyOut();
        TakeAll();
    }

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        base.AddTransferData(data);
        data.Add("work_times", _workTimes);
        data.Add("user_energy", energyBefore);
        data.Add("energy_needed", energyNeeded);
    }
}
