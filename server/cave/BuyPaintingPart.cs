/*
 * Adds a painting part for its part_price, with no level check and no box taken here.
 */
using Tuppets.Server.Payment;

namespace Tuppets.Server.Cave;

public sealed class BuyPaintingPart : PaidCommand
{
    public required string part_id;

    protected override long Price => (long)Paintings.TemplateOf(Call, part_id)["part_price"]!;

    protected override void Deliver() => Paintings.AddPart(Player, part_id);
}
