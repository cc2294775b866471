/*
 * Shows the slots of a storage chamber as pages of tiles, where the player can collect, look
 * closer or buy. Refresh builds the tiles from the subclass's CreateViewData and fills them up
 * with empty slots; it runs at Init, after a ChamberObjectMovedMessage and after a purchase.
 * Clicks come from the tiles: a charged object is collected through the storage module, another
 * opens ChamberDecoNotification. The subclasses decide what a taken tile stands for, a whole kind
 * of decoration or a single building.
 */
using Engine;
using Tuppets.App;
using Tuppets.Shop;
using Tuppets.Ui;

namespace Tuppets.Faith;

/// <summary>The slots of a storage chamber, and after them those that can be bought.</summary>
public abstract class StorageChamberWindow(StorageObjectType type) : ChamberWindow
{
    public SwipeListConfig ListConfig = null!;

    private SwipeListContentProvider<ChamberObjectViewModel, ChamberObjectViewData?> _slots = null!;

    private IStorageChamber Chamber => (IStorageChamber)_windowAction!.Chamber;

    /// <summary>
    /// Compares by reference, so the window's chamber has to be the very record that a module
    /// holds; First throws if none does.
    /// </summary>
    private IStorageChamberModule Module => Container.Owner.GetModules<IStorageChamberModule>().First(module => module.Data == Chamber);

    public void Refresh(bool jumptToLastPage)
    {
        // Read before the tiles are replaced, so that a move leaves the player on the same page.
        var page = _slots.CurrentPageIndex;
        List<ChamberObjectViewData?> tiles = [.. CreateViewData()];
        // With three taken tiles and a MaxSlots of 5, two empty ones follow.
        while (tiles.Count < Chamber.MaxSlots)
            tiles.Add(new ChamberObjectViewData { Type = type });

        // There is always one to buy.
        if (tiles.Count % ListConfig.ItemsPerPage == 0)
            tiles.Add(null);
        _slots.UpdateData(tiles);
        _slots.CurrentPageIndex = jumptToLastPage ? _slots.PageCount - 1 : page;
        ListConfig.UpdateDataProvider(_slots);
    }

    public void OnObjectClicked(ChamberObjectViewModel view)
    {
        // Empty slots and those still to be bought have nothing to collect or to show.
        if (view.Data is not { Count: > 0 } slot)
            return;

        if (Module.Collectable(slot.ObjectId, slot.InstanceId))
        {
            Module.Collect(view);
            // Collect does nothing when the warehouse has no space; the tile is redrawn either
            // way.
            view.Refresh();
        }
        // The second half of a double tap would cover the present that flies.
        else if (!World.System<Pointers>().IsSecondTap)
        {
            _bus.Publish(new ShowPopupMessage(this, typeof(ChamberDecoNotification), [], new ChamberDecoNotificationData { ObjectViewData = slot, Container = Container }));
        }
    }

    public void BuySlot()
    {
        // The count is kept from before the question, so that Buy can tell whether it has changed
        // since.
        var (chamber, slots) = (Chamber, Chamber.MaxSlots);
        // The price comes from the storage template, so without one no question is put.
        if (_serviceLocator.GetService<IContainerManager>().GetChamberTemplate(Container.Data.container_id, chamber.Type) is not IStorageChamberTemplate template)
            return;

        var request = new BuyContainerChamberSlotRequest(chamber, BuyContainerChamberSlotRequest.GetPrice(template, slots));
        request.ShowConfirmationPopup(Loca.Get("buy_decochamber_slot_popup_title"), Loca.Get("buy_decochamber_slot_popup_content"), _ => Buy(), "berateradon", null, false);

        // Runs on a yes, by which time the window may be inactive; the slot is bought all the
        // same, and only the redraw is left out.
        void Buy()
        {
            // A question that waited behind another names a price that no longer holds.
            if (chamber.MaxSlots != slots)
                return;

            _serviceLocator.GetService<IPaymentManager>().ExecuteRequest(request);
            if (IsActiveAndEnabled)
                Refresh(true);
        }
    }

    /// <summary>The slots that are taken.</summary>
    protected abstract IEnumerable<ChamberObjectViewData> CreateViewData();

    protected override void OnAwake()
    {
        base.OnAwake();
        // A tile that the list resets gets null data and so looks like a slot to buy. Refresh
        // relies on this for the rest of the last page: with six tiles to a page, four slots need
        // no further entry, while six slots fill the page and a null entry opens the next.
        _slots = new(ListConfig) { UpdateDelegate = static (view, data, _) => view.Data = data, ResetDelegate = static (view, _) => view.Data = null };
    }

    protected override void Init()
    {
        base.Init();
        AddSubscribtionForCleanup(_bus.Subscribe<ChamberObjectMovedMessage>(_ => Refresh(false)));
        Refresh(false);
    }
}

public class DecoStorageChamberWindow() : StorageChamberWindow(StorageObjectType.Deco)
{
    /// <summary>
    /// One tile stands for all decorations with the same decoration_id. It has no InstanceId, so
    /// collecting and removing go by kind, and a kind without a template shows no possible rewards.
    /// </summary>
    protected override IEnumerable<ChamberObjectViewData> CreateViewData() =>
        from decoration in ((VODecoStorageChamber)_windowAction!.Chamber).Decorations
        group decoration by decoration.decoration_id into kind
        let template = kind.First().Template
        select new ChamberObjectViewData
        {
            Type = StorageObjectType.Deco,
            ObjectId = kind.Key,
            TemplateId = template?.construction_plan_id ?? "",
            ChargeTime = template?.ChargeTime ?? 0,
            PossibleRewards = template?.PossibleRewards ?? [],
            Rewards = [.. kind],
        };
}

public class EventStorageChamberWindow() : StorageChamberWindow(StorageObjectType.Building)
{
    /// <summary>
    /// Each building has its own tile and InstanceId. Its template must have rewards for its stage,
    /// since UpgradeReward throws without them while Refresh builds the tiles.
    /// </summary>
    protected override IEnumerable<ChamberObjectViewData> CreateViewData() =>
        ((VOEventStorageChamber)_windowAction!.Chamber).Buildings.Select(building => new ChamberObjectViewData
        {
            Type = StorageObjectType.Building,
            ObjectId = building.building_id,
            InstanceId = building.Id,
            ChargeTime = building.UpgradeReward.ChargeTime,
            PossibleRewards = building.UpgradeReward.PossibleRewards,
            TemplateId = building.Template!.construction_plan_id,
            UpgradeStage = building.UpgradeStage,
            Rewards = [building.EventBuildingSlot],
        });
}
