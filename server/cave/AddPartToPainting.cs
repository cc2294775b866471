using Tuppets.Server.Calls;

namespace Tuppets.Server.Cave;

public sealed class AddPartToPainting : Command
{
    public required string part_id;

    public override object? Run()
    {
        Paintings.TakeBox(Player, part_id);
        Paintings.AddPart(Player, part_id);
        return null;
    }
}
