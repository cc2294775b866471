using Tuppets.Server.Calls;

namespace Tuppets.Server.Suppliers;

/// <summary>A building covers one that still has something to give, and another of its kind takes that over.</summary>
public sealed class SwapMaterialSupplierQuarries : Command
{
    public required string instance_id_a;
    public required string instance_id_b;

    public override object? Run()
    {
        var (a, b) = (Player.Object("material_suppliers", instance_id_a), Player.Object("material_suppliers", instance_id_b));
        if ((string?)a["material_supplier_id"] != (string?)b["material_supplier_id"])
            throw new Refusal("they are of two kinds");
        (a["quarries_left"], b["quarries_left"]) = ((int)b["quarries_left"]!, (int)a["quarries_left"]!);
        return null;
    }
}
