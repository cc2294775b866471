using Tuppets.Server.Calls;

namespace Tuppets.Server.Suppliers;

/// <summary>A building covers one that still has something to give, and another of its kind takes that over.</summary>
public sealed class SwapMaterialSupplierQuarries : Command
{
    public required string instance_id_a;
    public required string instance_id_b;

    public override object? Run()
    {
        var (a, b) = (Supplier.Of(Player, instance_id_a), Supplier.Of(Player, instance_id_b));
        if (a.MaterialSupplierId != b.MaterialSupplierId)
            throw new Refusal("they are of two kinds");
        (a.QuarriesLeft, b.QuarriesLeft) = (b.QuarriesLeft, a.QuarriesLeft);
        return null;
    }
}
