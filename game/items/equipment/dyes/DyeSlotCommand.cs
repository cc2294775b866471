/*
 * Spends one dye on a worn piece and, where the catalogue has a matching coloured product, swaps
 * the piece for it. The slot's colour is set first; the swap then carries the durability over,
 * exchanges the wearer's effects, recolours the figure through the dye manager and announces the
 * new piece. The slot must hold a piece when the command runs.
 */
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Villagers;

namespace Tuppets.Items;

/// <summary>Uses up a dye on what a villager wears. Most pieces then become the product that the catalogue has for that colour.</summary>
public class DyeSlotCommand(IDyeManager dyeManager, IEmployee employee, IEmployeeInventorySlot slot, IDyeTemplate dye) : AbstractCommand
{
    public override string CommandName => "dyeEmployeeInventorySlot";

    protected override void ExecuteCommand()
    {
        var products = ServiceLocator.Get<IProductManager>();
        var old = slot.Equipment!;
        slot.DyeColor = dye.Color;
        products.RemoveProduct(dye.ProductTemplate, 1);
        if (FindVariant(products.GetTemplates(), old) is not { } variant)
            return;
        // A new object is made with the variant's id and template, but the old durability, so
        // dyeing doesn't mend a worn piece.
        slot.Equipment = new VOEquipment { EquipmentId = variant.Id, Template = variant, Durability = old.Durability };
        var effects = ServiceLocator.Get<IEmployeeManager>().GetEmployeeEntity(employee)?.GetModule<EmployeeEffectModule>();
        // The old template's effects come off before the variant's go on, so that the two don't
        // add up.
        effects?.TakeOff(old.Template);
        effects?.PutOn(variant);
        dyeManager.UpdateEmployeeSlotColor(employee, slot);
        MessageBus.Publish(new EquipmentEquippedMessage(this, employee, slot, slot.Equipment!));
    }

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        data.Add("slot_id", slot.Id);
        data.Add("employee_id", employee.Id);
        data.Add("dye_id", dye.ProductTemplate.Id);
    }

    private IEquipmentTemplate? FindVariant(IEnumerable<IProductTemplate> products, IEquipment piece)
    {
        // A piece that is already coloured names its plain version, while a plain piece stands for
        // itself. A red coat dyed blue is therefore looked up as the blue variant of the plain
        // coat, not of the red one.
        var plain = piece.Clothing()?.UncoloredClothingId is { Length: > 0 } original ? original : (string)piece.EquipmentId;
        // Variants refer to a dye by product id, so the colour is first turned into the id of the
        // first product that gives it.
        string color = products.First(product => product.GetExtensionData<IDyeTemplate>()?.Color == dye.Color).Id;
        return products.Select(product => product.Clothing()).FirstOrDefault(clothing => clothing?.UncoloredClothingId == plain && clothing.DyeId == color)?.EquipmentTemplate;
    }
}
