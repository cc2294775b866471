/*
 * Unlocks the named pocket of a villager for a price. That price follows from how many pockets are
 * still locked, not from which one is named.
 */
using Tuppets.Rules;
using Tuppets.Server.Payment;
using Tuppets.Server.Villagers;

namespace Tuppets.Server.Equipment;

public sealed class BuyNextInventorySlot : PaidCommand
{
    public required string slot_id;
    public required string employee_id;

    private Villager Villager => Villager.Of(Player, employee_id);

    protected override long Price => Tables.BuyOption("unlock_inventory_slot_" + Prices.NextPocket(Villager.Pockets.Count(pocket => pocket.Locked)));

    protected override void Deliver() => Villager.Pocket(slot_id).Locked = false;
}
