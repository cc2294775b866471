using Engine;
using Tuppets.Items;

namespace Tuppets.Villagers;

/// <summary>Whatever is dropped on the picture of the selected villager is dropped on that villager.</summary>
public class DropOnPortraitHandler : DropProductHandler
{
    protected override void InternalDrop(PointerEvent eventData, IUserProduct droppedObject) => EmployeeDataProvider.CurrentSelected?.HandleDrop(droppedObject);
}
