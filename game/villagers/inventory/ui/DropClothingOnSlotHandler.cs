using Engine;
using Tuppets.Items;
using Tuppets.Ui;

namespace Tuppets.Villagers;

/// <summary>A place for clothing: it takes that, and dyes for what it holds.</summary>
public class DropClothingOnSlotHandler : DropProductHandler
{
    public InventorySlotViewModel? SlotViewModel { get; set; }

    /// <summary>Names the operation that gets a dye.</summary>
    public BubblingAction? ColorAction { get; set; }

    protected override bool MayDrop(IUserProduct droppedObject) => SlotViewModel?.Slot is { Locked: false } slot
        && (droppedObject.ProductTemplate.Clothing() != null || (IsDye(droppedObject) && DyeManager.TakesColour(slot)));

    protected override void InternalDrop(PointerEvent eventData, IUserProduct droppedObject)
    {
        var action = IsDye(droppedObject) ? ColorAction : Action;
        action?.InvokeWith(action.functionName, SlotViewModel!.Slot!, droppedObject);
    }

    private static bool IsDye(IUserProduct product) => product.ProductTemplate?.HasExtensionData<IDyeTemplate>() == true;
}
