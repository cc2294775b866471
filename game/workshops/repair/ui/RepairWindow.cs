/*
 * Lets the player hang worn equipment on the hooks of a building's first repair slot, buy further
 * hooks and plan the mending. Drops come in through AssignEquipment or AssignEquipmentToSlot,
 * which check the piece and run a command; afterwards the hooks, the start button and the
 * materials are drawn again from the slot, which holds the state. OnAwake has to run before Init,
 * because Init already fills the two lists. Messages about taken pieces and changed stock keep the
 * window current, and it closes along with the warehouse.
 */
using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.Shop;
using Tuppets.Ui;
using Tuppets.View;
using Tuppets.Villagers;

namespace Tuppets.Workshops;

/// <summary>The hooks of a mending bench. It opens and closes with the basket, from which worn things are dragged in.</summary>
public class RepairWindow : BaseWindow<RepairWindowAction>
{
    private const string HangSound = "accept_order";
    private const string BenchIcon = "hint";

    public Button StartButton = null!;
    public ListConfig ResourcesNeededListConfig = null!;
    public ListConfig EquipmentSlotsListConfig = null!;
    public Label TitleText = null!;
    public Picture? BuildingImage;

    /// <summary>Names the materials; hidden while there are none.</summary>
    public SceneObject? NeedsCaption;

    private ListProvider<ProductUserCount, ProductQuantity> _needs = null!;
    private ListProvider<IEmployeeInventorySlot, EquipmentSlotViewModel> _hooks = null!;

    private static IRepairManager Repairs => ServiceLocator.Get<IRepairManager>();

    private BuildingDataProvider Building => _windowAction!.BuildingData;

    /// <summary>
    /// Needs a building with at least one repair slot, which RepairWindowAction checks in HasSlot.
    /// </summary>
    private VORepairSlot Slot => Building.Data.repair_slots![0];

    public override void OnCloseClicked()
    {
        base.OnCloseClicked();
        _bus.Publish(new CloseWarehouseMessage(this));
    }

    public IEnumerable<IRepairing> GetRepairingsforBuilding() => Repairs.GetRepairingsForBuilding(Building.Template.id!);

    /// <summary>
    /// Compares the kind of product only; how worn the piece is gets checked in
    /// AssignEquipmentToSlot.
    /// </summary>
    public bool Mends(IUserProduct product) => GetRepairingsforBuilding().Any(repairing => product.ProductId == repairing.EquipmentId);

    /// <summary>What is dropped beside the hooks goes to the first free one.</summary>
    public void AssignEquipment(IUserProduct product)
    {
        // Free hooks are taken in the order of the list. With the first taken, the second free and
        // the third locked, the piece goes to the second.
        if (Slot.EquipmentSlots.Find(IsFree) is { } hook)
            AssignEquipmentToSlot(hook, product);
        else
            AskForFreeHook();
    }

    public void AssignEquipmentToSlot(IEmployeeInventorySlot equipmentSlot, IUserProduct product)
    {
        // An empty stack, a product that isn't equipment and a slot already at work are passed
        // over without a message.
        if (product.Count < 1 || !product.HasExtensionData<IEquipment>() || Slot.IsActive())
            return;
        // Checked before the piece itself, so a taken or locked hook brings the hint about free
        // hooks even for a piece that can't be mended here.
        if (!IsFree(equipmentSlot))
        {
            AskForFreeHook();
            return;
        }
        if (!Mends(product) || product.GetExtensionData<IEquipment>()!.IsAsNew())
        {
            // A piece that the bench mends can only have got here by being as new; all others get
            // the second text. The title is the same for both.
            var text = Loca.Get(Mends(product) ? "repair_good_as_new_content" : "repair_used_up_content");
            _bus.Publish<ShowPopupMessage>(new ShowTextMessage(this, text, Loca.Get("repair_good_as_new_title"), BenchIcon));
            return;
        }
        new AddEquipmentToRepairSlotCommand(Slot, Repairs.GetRepairing(product.ProductTemplate), Building, product, equipmentSlot).Execute();
        ServiceLocator.Get<ISoundManager>().PlaySound(HangSound, null, true);
        // The command has to come first, since the refresh reads the hooks and repairings that it
        // changes.
        RefreshEquipmentSlots();
        // Looked up after the refresh, which is what ties views to hooks.
        Object.AllBelow<EquipmentSlotViewModel>().LastOrDefault(view => view.Slot == equipmentSlot)?.Animate();
    }

    public void PlanRepairing()
    {
        // Without a piece, or with work under way, the window stays open and nothing is planned.
        if (Slot.Repairings.Count == 0 || Slot.IsActive())
            return;
        new PlanRepairingCommand(Slot, Building).Execute();
        OnCloseClicked();
    }

    /// <summary>Hooks are bought in the order of their numbers, whichever locked one is tapped.</summary>
    public void OnEquipmentSlotClicked(SceneObject control)
    {
        // The tapped control may be the view itself or something inside it.
        var view = control.Get<EquipmentSlotViewModel>() ?? control.GetAbove<EquipmentSlotViewModel>();
        // The tapped hook only has to be locked; the one on offer is the first locked in the list.
        // With hooks 3 and 4 locked, a tap on 4 offers 3.
        if (view?.Slot is not { Locked: true } || Slot.EquipmentSlots.Find(hook => hook.Locked) is not { } next)
            return;
        var payment = ServiceLocator.Get<IPaymentManager>();
        // The id is part of the option's name, so each hook can have its own price.
        var request = new BuyEquipmentSlotRequest(Slot, next, payment.GetBuyOption("unlock_repair_equipment_slot_" + next.Id));
        request.ShowConfirmationPopup(Loca.Get("buy_repair_equipment_slot_popup_title"), Loca.Get("buy_repair_equipment_slot_popup_content"), _ => Buy(), "berateradon", null, false);

        void Buy()
        {
            // A double tap asks twice for the same hook.
            if (next.Locked)
                payment.ExecuteRequest(request);
            // Runs even when the purchase was skipped, so the view matches the slot either way.
            RefreshEquipmentSlots();
        }
    }

    public void RefreshEquipmentSlots()
    {
        _hooks.UpdateData(Slot.EquipmentSlots);
        // The button goes by the repairings, not by the pieces, just as PlanRepairing does.
        StartButton.Interactable = Slot.Repairings.Count > 0;
        RefreshNeededProducts();
    }

    public void RefreshNeededProducts()
    {
        // Read once, so that the list and its caption go by the same rows.
        var rows = Slot.GetRequiredProducts();
        _needs.UpdateData(rows);
        NeedsCaption?.SetActive(rows.Count > 0);
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        // Both providers must exist before Init, whose first refresh writes to them.
        _needs = new(ResourcesNeededListConfig) { UpdateDelegate = (tile, row) => tile.ProductCount = row };
        _hooks = new(EquipmentSlotsListConfig) { UpdateDelegate = UpdateEquipmentSlot };
    }

    protected override void Init()
    {
        base.Init();
        // Building and Slot are reached through the action, so without one there is nothing to
        // fill or to listen for.
        if (_windowAction is null)
            return;
        TitleText.Text = Loca.Get("building_" + Building.Template.id + "_name");
        BuildingImage?.Sprite = IconUtils.GetIcon("buildings/" + Building.Template.id);
        RefreshEquipmentSlots();
        AddSubscribtionForCleanup(_bus.Subscribe<RepairEquipmentChangedMessage>(_ => RefreshEquipmentSlots()));
        // Stock changes only the counts beside the materials, so the hooks needn't be drawn again.
        AddSubscribtionForCleanup(_bus.Subscribe<ProductsChangedMessage>(_ => RefreshNeededProducts()));
        AddSubscribtionForCleanup(_bus.Subscribe<WarehouseClosedMessage>(_ => OnWarehouseClosed()));
    }

    // The back key and a loading screen take the window away without a click.
    protected override void DeInit()
    {
        base.DeInit();
        _bus.Publish(new CloseWarehouseMessage(this));
    }

    private void AskForFreeHook() => _bus.Publish(ShowScrollingMessageMessage.AtPointer(this, Loca.Get("repair_hook_taken")));

    /// <summary>
    /// A locked hook isn't free even when it is empty.
    /// </summary>
    private static bool IsFree(IEmployeeInventorySlot hook) => hook is { Locked: false, Equipment: null };

    /// <summary>
    /// The view needs both: without its bench, DragSource is null and the piece can't be dragged
    /// off.
    /// </summary>
    private void UpdateEquipmentSlot(EquipmentSlotViewModel view, IEmployeeInventorySlot hook) => (view.RepairSlot, view.Slot) = (Slot, hook);

    private void OnWarehouseClosed()
    {
        // Closing the window asks the warehouse to close, and a closed warehouse closes the
        // window. The check ends that circle once the window is shut.
        if (IsOpen)
            OnCloseClicked();
    }
}
