/*
 * Deletes a decoration kept in a cave chamber by detaching its stored record.
 */
namespace Tuppets.Server.Cave;

public sealed class DeleteDecoFromChamber : CaveCommand
{
    public required string decoration_instance_id;

    public override object? Run()
    {
        Stored(Decorations, decoration_instance_id).Remove();
        return null;
    }
}
