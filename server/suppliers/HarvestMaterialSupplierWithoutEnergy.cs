/*
 * Takes one load from a supplier and credits at most one load's amount of each product. If work is
 * going on there, its end time is worked out anew, and the workers stay.
 */
using Tuppets.Rules;
using Tuppets.Server.Calls;
using Tuppets.Server.Products;
using Tuppets.Server.WorkingPlaces;

namespace Tuppets.Server.Suppliers;

/// <summary>The player has gathered one load by hand.</summary>
public sealed class HarvestMaterialSupplierWithoutEnergy : Command
{
    public required string instance_id;
    public required ProductChanged[] products;

    public override object Run()
    {
        var supplier = Supplier.Of(Player, instance_id);
        var place = Workplaces.Find(Player, "material_supplier", instance_id);
        var quarries = supplier.QuarriesLeft;
        if (quarries < 1)
            throw new Refusal("nothing is left of it");
        // Lowered before Gather, which takes 0 loads as the sign that the supplier is used up.
        supplier.QuarriesLeft = quarries - 1;
        // Whoever works there has one load less to do.
        if (supplier.EndTime is { } time)
        {
            // An end time that has passed counts as 0 seconds left, not as a negative rest.
            var (rest, load) = (Math.Max(0, time - Call.Now), (int)place.Job["quarry_duration"]!);
            supplier.EndTime = Call.Now + Work.Help(rest, supplier.WorkBonus, load, WorkingOption.DurationFactor(Call, place.Option));
        }
        return supplier.Gather(Player, products, 1);
    }
}
