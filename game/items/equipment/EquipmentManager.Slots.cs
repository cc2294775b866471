/*
 * Decides whether a piece of equipment may go into a villager's slot, and puts it there.
 * AssignEquipmentToSlot asks FindObjection first and shows the popup it returns, if any. Otherwise
 * a usable piece in the slot is exchanged with the stock, while an empty slot or a worn-out piece
 * goes through Equip. Both ways run a command, then tell the registered managers and play the
 * sound.
 */
using Tuppets.App;
using Tuppets.Ui;
using Tuppets.Villagers;

namespace Tuppets.Items;

// What may go into which slot.
public partial class EquipmentManager
{
    public const string EquipSound = "accept_order";

    private const string DuplicateTitle = "inventory_add_duplicat_title";

    public static bool SlotTypeForCategoryExists(IEnumerable<IEmployeeInventorySlot> slots, List<ProductCategory> categories) =>
        slots.Any(slot => SlotSupportsCategories(slot, categories));

    /// <summary>
    /// One shared category is enough: a slot for tools and weapons takes a piece whose only
    /// category is weapon. A slot or a piece without categories never matches.
    /// </summary>
    public static bool SlotSupportsCategories(IEmployeeInventorySlot slot, List<ProductCategory> categories) => slot.Categories.Any(categories.Contains);

    public virtual void AssignEquipmentToSlot(IEmployeeInventorySlot useSlot, IEquipment? equipment, IEmployee employee)
    {
        // The server would refuse to hand out what isn't there, and that ends the session.
        if (useSlot.Locked || equipment?.Template is not { } template || _productManager.GetProductCount(template.Id) < 1)
            return;
        if (FindObjection(useSlot, template, [.. employee.Inventory?.Slots ?? []]) is { } objection)
        {
            _messageBus.Publish<ShowPopupMessage>(objection);
        }
        else if (useSlot.Equipment is { Durability: > 0 })
        {
            new ExchangeEquipmentWithWarehouse(this, equipment, useSlot, employee).Execute();
            // MoveToWarehouse, which the command calls, has the managers drop the outgoing piece,
            // so only the new one is reported here.
            _managers.ForEach(manager => manager.Equip(employee, equipment, template));
            _soundManager.PlaySound(EquipSound, null, false);
        }
        else
        {
            Equip(useSlot, equipment, employee);
        }
    }

    /// <summary>Into an empty slot, or in place of a piece that is worn out.</summary>
    public void Equip(IEmployeeInventorySlot slot, IEquipment equipment, IEmployee employee)
    {
        if (employee.IsWorking)
        {
            _messageBus.Publish<ShowPopupMessage>(Objection(Loca.Get("inventory_add_working_popup_content"), "inventory_add_working_popup_title"));
            return;
        }
        // Kept before the command runs, since that puts the new piece into the slot.
        var wornOut = slot.Equipment;
        new EquipToSlotCommand(this, equipment, slot, employee).Execute();
        // What it did for its wearer goes with it, unless a new one of its kind goes on doing it.
        if (wornOut?.Template is { } old && old != equipment.Template)
            _managers.ForEach(manager => manager.UnEquip(employee, wornOut, old));
        _managers.ForEach(manager => manager.Equip(employee, equipment, equipment.Template!));
        _soundManager.PlaySound(EquipSound, null, false);
    }

    private ShowTextMessage? FindObjection(IEmployeeInventorySlot target, IEquipmentTemplate template, List<IEmployeeInventorySlot> slots)
    {
        var categories = template.ProductTemplate.Categories;
        // The wrong slot is an objection only when another of the villager's slots would take the
        // piece.
        if (!SlotSupportsCategories(target, categories) && SlotTypeForCategoryExists(slots, categories))
            return Objection(Loca.Get("inventory_wrong_slot_popup_content"), "inventory_wrong_slot_popup_title");

        var bringsPocket = template.GetExtensionData<IEmployeeEffectsTemplate>()?.Effects.Any(effect => effect.Type == EmployeeEffectType.UnlockSlot) == true;
        // A piece that unlocks a slot needs a general slot that is still locked, or its effect
        // would have nothing to open.
        if (bringsPocket && !slots.Exists(slot => slot.Locked && slot.IsGeneral()))
            return Objection(Loca.Get("inventory_add_cant_unlockslot_content"), "inventory_add_cant_unlockslot_title");

        // The target is left out because its piece is about to be replaced: new shoes may follow
        // old shoes there, but not while another clothing slot holds shoes.
        var others = slots.Where(slot => !slot.Id.Equals(target.Id));
        // Clothing is compared by its type, in clothing slots alone; anything else by its
        // activities, in general slots alone.
        if (template.GetExtensionData<IClothingTemplate>()?.ClothingType is { } type)
            return others.Any(slot => slot.IsForClothing() && slot.Equipment.Clothing()?.ClothingType == type)
                ? Objection(Loca.Get("inventory_add_duplicat_clothing_content", "clothingtype", Loca.Get("clothing_type_" + type)), DuplicateTitle, "hint")
                : null;
        return others.Any(slot => slot.IsGeneral() && template.ActivityTypes.Contains(slot.Equipment?.Template?.ActivityTypes))
            ? Objection(Loca.Get("inventory_add_duplicat_content"), DuplicateTitle, "hint")
            : null;
    }

    private ShowTextMessage Objection(string text, string titleKey, string icon = NotificationIcons.ERROR) => new(this, text, Loca.Get(titleKey), icon);
}
