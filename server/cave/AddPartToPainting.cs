/*
 * Places a painting part in exchange for its box, provided that the player's level is at least the
 * part's evolevel; an equal level is enough.
 */
using Tuppets.Server.Calls;

namespace Tuppets.Server.Cave;

public sealed class AddPartToPainting : Command
{
    public required string part_id;

    public override object? Run()
    {
        // For crystals a part is to be had earlier.
        if ((int)Paintings.TemplateOf(Call, part_id)["evolevel"]! > Player.Level)
            throw new Refusal(part_id + " can't be placed yet");
        Paintings.TakeBox(Player, part_id);
        Paintings.AddPart(Player, part_id);
        return null;
    }
}
