/*
 * Applies dyes to what villagers wear and keeps the figures' colours in step with their slots.
 * AssignDyeToSlot decides whether to dye at once, refuse or ask, and hands the change to
 * DyeSlotCommand, which calls back into UpdateEmployeeSlotColor. Messages about changed villagers
 * and removed pieces lead to the same private method, which colours or uncolours the figure's
 * DyeingModule. The colour table is filled on demand from the scene.
 */
using Engine;
using Newtonsoft.Json.Linq;
using Tuppets.Agents;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Rules;
using Tuppets.Ui;
using Tuppets.Villagers;

namespace Tuppets.Items;

public class DyeManager(IMessageBus bus, IProductManager manager, IEmployeeManager employeeManager) : ProductExtender(bus, manager, ProductCategory.Dye), IDyeManager
{
    /// <summary>
    /// Filled by InitDyeColors whenever GetColor is called, so it may still be empty before the
    /// first figure is coloured.
    /// </summary>
    private readonly Dictionary<DyeColor, Color> _colors = [];

    /// <summary>On a bag or a necklace nobody would ever see it.</summary>
    public static bool TakesColour(IEmployeeInventorySlot slot) => !slot.Locked && slot.Equipment.Clothing() is { ClothingType: ClothingType.Cloth or ClothingType.Shoe };

    /// <summary>
    /// An undyed slot is dyed without a question, the same colour brings a notice with no way to go
    /// on, and another colour brings a question whose yes button calls Dye.
    /// </summary>
    public virtual void AssignDyeToSlot(IEmployeeInventorySlot slot, IDyeTemplate dye, IEmployee employee)
    {
        if (!TakesColour(slot))
            return;
        if (slot.DyeColor == DyeColor.None)
            Dye(null);
        else if (slot.DyeColor == dye.Color)
            Show(dye, Loca.Get("equipment_already_colored_title"), Loca.Get("equipment_same_color_content"));
        else
            Show(dye, Loca.Get("equipment_already_colored_title"), Loca.Get("equipment_already_colored_content"), new NotificationButton(Loca.Get("alert_button_yes"), Dye));

        // Piece and dye may have gone while the question stood.
        void Dye(INotification? question)
        {
            // Both conditions are checked when the dye is applied, not when it was chosen, because
            // DyeSlotCommand takes it for granted that the slot holds a piece.
            if (slot.Equipment.Clothing() != null && _productManager.GetProductCount(dye.ProductTemplate.Id) > 0)
                new DyeSlotCommand(this, employee, slot, dye).Execute();
        }
    }

    public virtual void UpdateEmployeeSlotColor(IEmployee employee, IEmployeeInventorySlot? slot)
    {
        if (slot?.Equipment is { } piece)
            UpdateEmployeeClothingColor(employee, piece, slot.DyeColor);
    }

    public virtual Color GetColor(DyeColor dyeColor)
    {
        // Done on each request, as a colour asked for before the scene was there must still be
        // found later.
        InitDyeColors();
        return _colors.GetValueOrDefault(dyeColor, new Color(255, 0, 255));
    }

    /// <summary>
    /// Ranks undyed pieces 0, pieces of another colour 1 and pieces that already have this colour
    /// 2, then takes the lowest. With a red coat and undyed shoes, a blue dye picks the shoes. On a
    /// tie the earlier slot wins, and without a dyeable slot the result is null.
    /// </summary>
    public virtual IEmployeeInventorySlot? FindPiece(IDyeTemplate dye, IEmployee employee) => (employee.Inventory?.Slots ?? []).Where(TakesColour)
        .MinBy(slot => slot.DyeColor == dye.Color ? 2 : slot.DyeColor == DyeColor.None ? 0 : 1);

    protected override IProductTemplateExtension ReadTemplate(IProductTemplate template, JToken data) =>
        new VODyeTemplate { Color = EnumConverter<DyeColor>.Convert(data["dyeing"]?.Text("color")) };

    protected override void InitializeSelf()
    {
        AddSubscribtionForCleanup(_bus.Subscribe<EmployeesChangedMessage>(OnEmployeesChanged));
        AddSubscribtionForCleanup(_bus.Subscribe<EquipmentUnEquippedMessage>(OnUnEquipped));
        base.InitializeSelf();
    }

    private void Show(IDyeTemplate dye, string title, string content, params NotificationButton[] buttons) =>
        _bus.Publish<ShowPopupMessage>(new ShowTextMessage(this, content, title, dye.ProductTemplate.Skin, buttons.Length > 0 ? buttons : null));

    // The colours come with the scene, which may be later than the start of this service.
    private void InitDyeColors()
    {
        // TryAdd leaves known entries alone, so repeated calls do no harm and the first colour
        // listed for a DyeColor stays.
        foreach (var dye in ActorFactory.DyeColors)
            _colors.TryAdd(dye.DyeColor, dye.Color);
    }

    private void OnEmployeesChanged(EmployeesChangedMessage message)
    {
        foreach (var villager in message.Employees)
        {
            // Empty slots pass through here too; UpdateEmployeeSlotColor ignores them.
            foreach (var slot in villager.Inventory?.Slots ?? [])
                UpdateEmployeeSlotColor(villager, slot);
        }
    }

    // When boots take the place of a coat, their colour is not that of the leaves below the coat.
    private void OnUnEquipped(EquipmentUnEquippedMessage message)
    {
        // The slot may already hold the next piece. If that is of the same clothing type, the
        // figure takes the slot's present colour. If the slot is empty or holds another type, the
        // colour of the removed type is cleared.
        var isSameKind = message.Slot.Equipment.Clothing()?.ClothingType == message.Equipment.Clothing()?.ClothingType;
        UpdateEmployeeClothingColor(message.Employee, message.Equipment, isSameKind ? message.Slot.DyeColor : DyeColor.None);
    }

    private void UpdateEmployeeClothingColor(IEmployee employee, IEquipment piece, DyeColor color)
    {
        // Tools and other pieces that aren't clothing end here, as do villagers without a figure
        // in the scene or with one that can't be dyed.
        if (piece.Clothing() is not { } clothing || employeeManager.GetEmployeeEntity(employee)?.GetModule<DyeingModule>() is not { } dyeing)
            return;
        if (color == DyeColor.None)
            dyeing.UnDye(clothing.ClothingType);
        else
            dyeing.Dye(clothing.ClothingType, GetColor(color));
    }
}
