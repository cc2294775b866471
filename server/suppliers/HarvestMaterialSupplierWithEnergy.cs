/*
 * Gathers all remaining loads for energy. The workers are released, the supplier is emptied, and
 * the reported goods are credited without the extra margin that a harvest by workers gets.
 */
using Tuppets.Server.Calls;
using Tuppets.Server.Products;
using Tuppets.Server.WorkingPlaces;

namespace Tuppets.Server.Suppliers;

public sealed class HarvestMaterialSupplierWithEnergy : Command
{
    public required string instance_id;
    public required ProductChanged[] products;
    public WorkTime[]? work_times;

    public override object Run()
    {
        var supplier = Supplier.Of(Player, instance_id);
        var place = Workplaces.Find(Player, "material_supplier", instance_id);
        // Kept for the cost and the limit, because Empty sets it to 0. With 3 loads, 2 energy each
        // and a factor of 1, the cost is 6.
        var quarries = supplier.QuarriesLeft;
        var energy = (int)place.Job["needed_mana_per_quarry"]!;
        if (energy < 1 || quarries < 1)
            throw new Refusal("energy can't gather that");
        Player.UseEnergy(energy * quarries * WorkingOption.EnergyFactor(Call, place.Option));
        var most = quarries * WorkingOption.AmountFactor(Call, place.Option);
        Workers.ReleaseAll(Player, place, work_times);
        supplier.Empty();
        return supplier.Gather(Player, products, most);
    }
}
