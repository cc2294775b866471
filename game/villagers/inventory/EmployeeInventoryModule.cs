/*
 * Wears down a villager's equipment and picks the model its figure holds.
 * UpdateInventoryForWorkTime takes durability off the pieces that count at a workplace,
 * CheckInventory hands those at zero or below to the equipment manager, and
 * GetAssetForEquipmentType searches the same slots for a model. Owner must be set before the first
 * two reach a piece, since the villager is looked up through it.
 */
using Tuppets.Core;
using Tuppets.Items;

namespace Tuppets.Villagers;

/// <summary>Lets what a villager carries wear with its work, and knows which tool its figure holds.</summary>
public class EmployeeInventoryModule(IEmployeeInventory inventory, IEquipmentManager equipmentManager) : IGameEntityModule, IWearOfWork
{
    public IEmployeeInventory Inventory { get; } = inventory;

    public virtual GameEntity Owner { get; set; } = null!;

    private EmployeeDataProvider Villager => Owner.GetModule<EmployeeDataProvider>()!;

    public void CheckInventory(IWorkingPlace? neededAt = null)
    {
        // With a workplace given, a piece without a template is passed over; with none given, it
        // is handled like the others.
        foreach (var slot in Inventory.Slots.Where(slot => slot.Equipment is { Durability: <= 0 } piece
            && (neededAt == null || piece.Template?.ActivityTypes.Contains(neededAt.WorkingPlaceTemplate?.ActivityTypes) == true)))
            equipmentManager.CheckEquipmentDecayed(Villager, slot);
    }

    public void UpdateInventoryForWorkTime(IWorkingPlace workingPlace, float workTimeSeconds)
    {
        foreach (var slot in Inventory.Slots)
        {
            if (slot.Equipment?.Template is not { } template || !WearsAt(workingPlace, template))
                continue;
            // Feed is charged in units, whatever the time worked; other things lose durability by
            // the seconds.
            equipmentManager.DecreaseDurability(Villager, slot, template.IsFeed() ? workingPlace.GetDurabilityLossUnits() : workingPlace.GetDurabilityLoss(workTimeSeconds));
        }
    }

    /// <param name="equipmentType">One of <see cref="EquipmentAnimationAssetMapper.TypeEquipmentMapping"/>.</param>
    public string GetAssetForEquipmentType(string equipmentType)
    {
        var products = EquipmentAnimationAssetMapper.TypeEquipmentMapping[equipmentType];
        // The first matching slot wins: a stone axe ahead of a marble one gives product_stone_axe.
        // Empty slots yield null, which no product list contains.
        return Inventory.Slots.Select(slot => slot.Equipment?.EquipmentId.Value).FirstOrDefault(id => products.Contains(id)) is { } carried
            ? EquipmentAnimationAssetMapper.EquipmentAssetMapping[carried]
            : EquipmentAnimationAssetMapper.DefaultAssetMapping[equipmentType];
    }

    /// <summary>A tool wears where it is used, clothing everywhere.</summary>
    private static bool WearsAt(IWorkingPlace place, IEquipmentTemplate template) =>
        template.ActivityTypes.Contains(place.WorkingPlaceTemplate?.ActivityTypes) || template.HasExtensionData<IClothingTemplate>() || template.ActivityTypes.IsNone();
}
