/*
 * Takes one piece of equipment out of the stock, puts it on a hook and adds its recipe to the
 * repair slot, then names building, slot, hook, template and recipe in the transfer data.
 */
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.Villagers;

namespace Tuppets.Workshops;

/// <summary>Hangs a piece from the stock on a hook, as worn as the stock is on average.</summary>
public class AddEquipmentToRepairSlotCommand(IRepairSlot slot, IRepairing repairing, BuildingDataProvider building, IUserProduct product, IEmployeeInventorySlot equipmentSlot)
    : AbstractCommand
{
    public override string CommandName => "addProductToRepairSlot";

    protected override void ExecuteCommand()
    {
        var equipment = ServiceLocator.Get<IEquipmentManager>();
        slot.AddRepairing(repairing);
        // The product must carry equipment data. The piece is made before the stock is reduced,
        // because the next line reads the template from it.
        equipmentSlot.Equipment = equipment.CreateEquipmentFromWarehouse(product.GetExtensionData<IEquipment>()!);
        equipment.RemoveEquipment(equipmentSlot.Equipment.Template!, 1);
    }

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        data.Add("building_instance_id", building.Data.id);
        data.Add("repair_slot_id", slot.Id);
        data.Add("equipment_slot_id", equipmentSlot.Id);
        data.Add("equipment_template_id", product.ProductId);
        data.Add("product_repair_id", repairing.Id);
    }
}
