using Tuppets.Items;

namespace Tuppets.Villagers;

/// <summary>Takes whatever a villager can carry.</summary>
public class DropEquipmentHandler : DropProductHandler
{
    protected override bool MayDrop(IUserProduct droppedObject) => droppedObject.HasExtensionData<IEquipment>();
}
