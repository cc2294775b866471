/*
 * Gathers all that is left at a supplier through its workers: their work is finished, the supplier
 * emptied and the reported goods credited up to a limit.
 */
using Tuppets.Server.Calls;
using Tuppets.Server.Products;
using Tuppets.Server.WorkingPlaces;

namespace Tuppets.Server.Suppliers;

public sealed class HarvestMaterialSupplier : Command
{
    // Skills, potions and options add to what a worker brings home.
    private const double MostByBonus = 10;

    public required string instance_id;
    public required ProductChanged[] products;
    public WorkTime[]? work_times;

    public override object Run()
    {
        var supplier = Supplier.Of(Player, instance_id);
        var place = Workplaces.Find(Player, "material_supplier", instance_id);
        // Must be read before Empty, which clears both loads and option. With 4 loads and a factor
        // of 1 it is 40.
        var most = supplier.QuarriesLeft * WorkingOption.AmountFactor(Call, place.Option) * MostByBonus;
        Workers.Finish(Player, place, work_times);
        supplier.Empty();
        return supplier.Gather(Player, products, most);
    }
}
