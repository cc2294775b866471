using Tuppets.Items;
using Tuppets.Ui;

namespace Tuppets.Villagers;

/// <summary>Takes whatever a villager can carry.</summary>
public class DropEquipmentHandler : DropHandler<IUserProduct>
{
    protected override bool MayDrop(IUserProduct droppedObject) => droppedObject.HasExtensionData<IEquipment>();
}
