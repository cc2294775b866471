using Tuppets.Server.Payment;

namespace Tuppets.Server.Suppliers;

/// <summary>Pays for a move; the move itself follows.</summary>
public sealed class MoveMaterialSupplier : PaidCommand
{
    public required string instance_id;

    protected override long Price => (long)Supplier.Of(Player, instance_id).Template(Player)["move_price"]!;

    protected override void Deliver()
    {
    }
}
