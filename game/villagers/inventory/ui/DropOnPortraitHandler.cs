using Engine;
using Tuppets.View;

namespace Tuppets.Villagers;

/// <summary>Whatever is dropped on the picture of the selected villager is dropped on that villager.</summary>
public class DropOnPortraitHandler : Component, IDrop
{
    public void OnDrop(PointerEvent pointer)
    {
        if (DragDropManager.ItemBeingDragged?.DragSource is { } dropped)
            EmployeeDataProvider.CurrentSelected?.HandleDrop(dropped);
    }
}
