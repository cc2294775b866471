using Engine;
using Tuppets.Ui;
using Tuppets.View;
using Tuppets.Villagers;

namespace Tuppets.Items;

/// <summary>Something that the player can drag from a window onto the open basket, such as a piece from the mending bench.</summary>
public interface IWarehouseDrop
{
    /// <summary>Puts it back into the stock, or tells the player why not.</summary>
    void DropIntoWarehouse();
}

public class WarehouseDropHandler : DropHandler<IWarehouseDrop>
{
    public override void OnDrop(PointerEvent pointer)
    {
        base.OnDrop(pointer);
        // The player has thought better of it.
        if (DragDropManager.ItemBeingDragged is StockTile)
            DragDropManager.Answer();
    }
}

public class DropInventorySlotHandler : DropHandler<InventorySlotData>;
