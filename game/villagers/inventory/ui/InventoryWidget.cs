/*
 * Shows one villager's slots in two paged lists and turns drops, clicks and removals into
 * equipment, dye or purchase actions. Setting Employee or receiving a message subscribed to in
 * Init runs Refresh, which hands both lists their slots; UpdateSlot then fills a cell and
 * ResetSlot clears it. Refresh and UpdateSlot share _slotMarkedLocked, so that a single locked
 * slot is marked for sale.
 */
using Engine;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Ui;
using Tuppets.View;
using Cells = Tuppets.Ui.PagedListProvider<Tuppets.Villagers.IEmployeeInventorySlot, Tuppets.Villagers.InventorySlotViewModel>;

namespace Tuppets.Villagers;

/// <summary>The pockets and clothes of one villager. Things are dragged into them from the stock, and back.</summary>
public class InventoryWidget : ViewModelBehavior
{
    public PagedListConfig InventorySlots = null!;
    public PagedListConfig ClothingSlots = null!;

    private bool _slotMarkedLocked;

    [NotCopied]
    public IEmployee? Employee
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    }

    private static IEquipmentManager EquipmentManager => ServiceLocator.Get<IEquipmentManager>();

    /// <summary>
    /// Built on first use and then kept, because the config is still null during construction.
    /// </summary>
    private Cells Pockets => field ??= CreateCells(InventorySlots);

    private Cells Clothes => field ??= CreateCells(ClothingSlots);

    public void Refresh()
    {
        // While the widget is inactive the lists get no slots, even with a villager set.
        var slots = Object.ActiveInHierarchy ? Employee?.Inventory?.Slots ?? [] : [];
        // Left true from an earlier pass, it would keep the first locked slot from being marked.
        _slotMarkedLocked = false;
        Pockets.UpdateData(slots.Where(slot => slot.IsGeneral()));
        Clothes.UpdateData(slots.Where(slot => slot.IsForClothing()));
    }

    /// <summary>A drop that was meant for no slot in particular.</summary>
    public void AssignEquipment(IUserProduct product)
    {
        if (Employee?.Inventory is not { } inventory)
            return;
        if (inventory.Slots.FirstOrDefault(slot => slot is { Locked: false, Equipment: null }) is { } free)
            AssignEquipmentToSlot(free, product);
        else
            SlotOffers.ShowFull(this, inventory, null);
    }

    public void AssignEquipmentToSlot(IEmployeeInventorySlot slot, IUserProduct product)
    {
        // Used-up stock, a product that is no equipment, or a missing villager or inventory ends
        // the drop without a message.
        if (product.Count < 1 || product.GetExtensionData<IEquipment>() is not { } stock || Employee is not { Inventory: { } inventory } villager)
            return;
        // A locked slot only brings up the offer to buy it. The product isn't assigned after the
        // purchase, so the player has to drop it again.
        if (slot.Locked)
            SlotOffers.ShowFull(this, inventory, slot);
        else
            EquipmentManager.AssignEquipmentToSlot(slot, stock, villager);
        Refresh();
    }

    public void AssignDyeToSlot(IEmployeeInventorySlot slot, IUserProduct product)
    {
        if (product.Count >= 1 && product.ProductTemplate?.GetExtensionData<IDyeTemplate>() is { } dye && Employee is { } villager)
            ServiceLocator.Get<IDyeManager>().AssignDyeToSlot(slot, dye, villager);
    }

    public void OnInventorySlotClicked(SceneObject cell)
    {
        if (CellOf(cell)?.Slot is not { } slot)
            return;
        if (slot.Locked)
            SlotOffers.OfferSlot(Employee!.Inventory!, slot);
        else
            _bus.Publish(new WarehouseOpenMessage(this, slot.IsForClothing() ? ProductCategory.Clothing : ProductCategory.Tool));
    }

    public void OnRemoveEquipment(SceneObject cell)
    {
        if (CellOf(cell) is { } shown)
            Remove(shown);
    }

    /// <summary>
    /// PutBack may still refuse, for instance while the villager is working.
    /// </summary>
    public void Remove(InventorySlotViewModel cell) => (cell.DragSource as InventorySlotData)?.PutBack();

    protected override void Init()
    {
        // The messages aren't filtered by villager, so a change to another one redraws this widget
        // too.
        AddSubscribtionForCleanup(_bus.Subscribe<EquipmentChangedMessage>(_ => Refresh()));
        AddSubscribtionForCleanup(_bus.Subscribe<EquipmentEquippedMessage>(OnEquipped));
        AddSubscribtionForCleanup(_bus.Subscribe<EquipmentUnEquippedMessage>(_ => Refresh()));
        AddSubscribtionForCleanup(_bus.Subscribe<InventorySlotBoughtMessage>(_ => Refresh()));
        AddSubscribtionForCleanup(_bus.Subscribe<EmployeeEffectsChangedMessage>(_ => Refresh()));
        Refresh();
    }

    protected override void DeInit()
    {
        base.DeInit();
        _bus.Publish(new HideContextMenuMessage(this, typeof(EmployeeChooseJobMenu)));
    }

    /// <summary>
    /// The object passed in may be the cell itself or a part inside it.
    /// </summary>
    private static InventorySlotViewModel? CellOf(SceneObject part) => part.Get<InventorySlotViewModel>() ?? part.GetAbove<InventorySlotViewModel>();

    private Cells CreateCells(PagedListConfig config) => new(config) { UpdateDelegate = UpdateSlot, ResetDelegate = ResetSlot };

    private void UpdateSlot(InventorySlotViewModel cell, IEmployeeInventorySlot slot)
    {
        cell.Inventory = this;
        cell.Slot = slot;
        // Slots that are open, locked, locked, locked become "unlocked", "locked", "unlocked",
        // "unlocked". The flag is raised only afterwards, or the first locked slot would miss its
        // mark.
        cell.LockedType = slot.Locked && !_slotMarkedLocked ? "locked" : "unlocked";
        _slotMarkedLocked |= slot.Locked;
    }

    /// <summary>
    /// A null slot makes the cell hide itself.
    /// </summary>
    private static void ResetSlot(InventorySlotViewModel cell) => cell.Slot = null;

    private void OnEquipped(EquipmentEquippedMessage message)
    {
        Refresh();
        // Comes after Refresh, so that the cells are searched with their current slots. For a
        // villager who isn't shown here no cell matches, and nothing plays.
        Pockets.GetComponents().Concat(Clothes.GetComponents()).FirstOrDefault(cell => cell.Slot == message.Slot)?.Animate();
    }
}
