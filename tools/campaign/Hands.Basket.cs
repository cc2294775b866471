/*
 * Carries out what is done with a heap of goods or a villager's slot. Except for TakeBack, which
 * drags straight from the slot's cell, the acts get the tile from Fetch, which closes popups,
 * opens the basket and turns its pages until the heap is listed.
 */
using Tuppets.Animals;
using Tuppets.Items;
using Tuppets.Villagers;

namespace Tuppets.Tools;

// What is done with the things in the basket.
internal partial class Hands
{
    public virtual void Eat(IUserProduct meal) => game.Drag(Fetch(meal), "NeedsWidget/drop area");

    public virtual void Sow(FieldDataProvider field, IUserProduct seeds) => game.Drag(Fetch(seeds), field);

    public virtual void Give(EmployeeDataProvider villager, IUserProduct product)
    {
        Uncover(villager.Owner);
        // Only a slot that already holds something is aimed at by its own cell, which needs the
        // villager tapped first. An empty slot, or none at all, means a plain drop on the
        // villager.
        if (SlotFor(villager, product) is not { Equipment: not null } taken)
        {
            game.Drag(Fetch(product), villager);
            return;
        }
        Tap(villager);
        game.Drag(Fetch(product), CellOf(villager, taken));
    }

    public virtual void TakeBack(EmployeeDataProvider villager, IEmployeeInventorySlot slot)
    {
        Tap(villager);
        game.Drag(CellOf(villager, slot), "DropTarget");
    }

    /// <param name="amount">About so many; the popup's own suggestion is taken.</param>
    public virtual void ThrowAway(IUserProduct heap, int amount)
    {
        Tap(Fetch(heap));
        Tap("remove");
        game.Tap("=OK");
    }

    public virtual void Convert(IUserProduct shards)
    {
        Tap(Fetch(shards));
        game.Tap("PopupButton");
    }

    /// <summary>
    /// The cell goes by the slot's position in the inventory, so the slot must be this villager's
    /// own; any other gives index -1.
    /// </summary>
    private InventorySlotViewModel CellOf(EmployeeDataProvider villager, IEmployeeInventorySlot slot) => game.Cell(villager.Employee.Inventory!.Slots.ToList().IndexOf(slot));

    /// <summary>Opens the basket at the page of a heap.</summary>
    private Target Fetch(IUserProduct heap)
    {
        game.ClosePopups();
        game.OpenBasket();
        // Turns forward only, and fails once no next page is left.
        while (!game.Listed().Contains(heap.ProductId))
            Tap(WarehouseWidget.Instance!.Pager!.NextPageEnabled ? "NextPage" : throw game.Failure($"The basket doesn't show {heap.ProductId}."));
        return game.Tile(heap.ProductId).Face;
    }
}
