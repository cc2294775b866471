using Newtonsoft.Json.Linq;
using Tuppets.Rules;
using Tuppets.Server.Calls;
using Tuppets.Server.Jobs;
using Tuppets.Server.Products;

namespace Tuppets.Server.Suppliers;

/// <summary>The player has gathered one load by hand.</summary>
public sealed class HarvestMaterialSupplierWithoutEnergy : Command
{
    public required string instance_id;
    public required ProductChanged[] products;

    public override object Run()
    {
        var place = Workplaces.Find(Player, "material_supplier", instance_id);
        var supplier = place.State;
        var quarries = (int)supplier["quarries_left"]!;
        if (quarries < 1)
            throw new Refusal("nothing is left of it");
        supplier["quarries_left"] = quarries - 1;
        // Whoever works there has one load less to do.
        if (supplier[place.TimeKey] is { Type: JTokenType.Integer } time)
        {
            var (rest, load) = (Math.Max(0, (long)time - Call.Now), (int)place.Job["quarry_duration"]!);
            supplier[place.TimeKey] = Call.Now + Work.Help(rest, (float)supplier["work_bonus"]!, load, WorkingOption.DurationFactor(Call, place.Option));
        }
        return Supplier.Gather(Player, supplier, products, 1);
    }
}
