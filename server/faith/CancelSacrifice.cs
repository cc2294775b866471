/*
 * Breaks off a sacrifice by clearing the altar's slot, without a reward.
 */
namespace Tuppets.Server.Faith;

public sealed class CancelSacrifice : SacrificeCommand
{
    public override object? Run()
    {
        Clear(Slot);
        return null;
    }
}
