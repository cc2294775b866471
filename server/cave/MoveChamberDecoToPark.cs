/*
 * Returns a stored decoration to the park, changing its placement but not its charge time or use
 * count.
 */
namespace Tuppets.Server.Cave;

public sealed class MoveChamberDecoToPark : MoveToParkCommand
{
    public required string decoration_instance_id;

    public override object? Run()
    {
        Place("decoration", Stored(Decorations, decoration_instance_id));
        return null;
    }
}
