using Tuppets.Ui;
using Tuppets.Villagers;

namespace Tuppets.Items;

/// <summary>Something that the player can drag from a window onto the open basket, such as a piece from the mending bench.</summary>
public interface IWarehouseDrop
{
    /// <summary>Puts it back into the stock, or tells the player why not.</summary>
    void DropIntoWarehouse();
}

public class WarehouseDropHandler : DropHandler<IWarehouseDrop>;

public class DropInventorySlotHandler : DropHandler<InventorySlotData>;
