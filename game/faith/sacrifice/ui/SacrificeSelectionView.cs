/*
 * Builds the list of sacrifices for one altar and binds them to cards. Refresh stores the building
 * and slot, sorts the offers by Evolevel and then Duration, and hands them to the swipe list,
 * which fills and clears cards through UpdateSlot and ResetSlot. Offer settles beforehand whether
 * a sacrifice is locked and why, so the card has only to show it.
 */
using Tuppets.App;
using Tuppets.Buildings;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Ui;

namespace Tuppets.Faith;

/// <summary>The wishes that an altar offers, the early and quick ones first.</summary>
public class SacrificeSelectionView : ViewModelBehavior
{
    public SwipeListConfig SwipeListConfig = null!;

    private SwipeListContentProvider<SacrificeViewModel, SacrificeSelection>? _list;
    private BuildingDataProvider _building = null!;
    private ISacrificeSlot _slot = null!;

    public void Refresh(BuildingDataProvider buildingData, ISacrificeSlot selectedSlot)
    {
        (_building, _slot) = (buildingData, selectedSlot);
        // The cards limit their quantity by this value, so it is set before the list is filled.
        selectedSlot.MaxSacrifices = buildingData.Data.max_sacrifices;
        var sacrifices = ServiceLocator.Get<ISacrificeManager>().GetSacrificeConversionsForBuilding(buildingData.Data.building_id);
        // Made once and then reused. UpdateSlot reads the fields when it is called, so a later
        // Refresh for another altar reaches the cards.
        _list ??= new(SwipeListConfig) { UpdateDelegate = UpdateSlot, ResetDelegate = ResetSlot };
        _list.UpdateData(sacrifices.OrderBy(sacrifice => sacrifice.Evolevel).ThenBy(sacrifice => sacrifice.Duration).Select(Offer).ToList());
        SwipeListConfig.UpdateDataProvider(_list);
        // Brings the card of the running or finished sacrifice into view.
        if (selectedSlot.Started)
            _list.JumpToItem(selection => selection.Sacrifice.Id.Value == selectedSlot.SacrificeId);
    }

    private static void ResetSlot(SacrificeViewModel vm, int index) => vm.Selection = null;

    private void UpdateSlot(SacrificeViewModel vm, SacrificeSelection data, int index)
    {
        (vm.SelectedSlot, vm.BuildingData) = (_slot, _building.Data);
        // Comes last, because its setter redraws the card at once from the slot and building.
        vm.Selection = data;
    }

    /// <summary>
    /// The player's level is checked before the altar's stage, and only the first reason found is
    /// told. Stages count from 0 but are shown from 1, so an UpgradeStage of 2 reads as 3. Without
    /// an UpgradeModule the stage is null, and the comparison with it is false.
    /// </summary>
    private SacrificeSelection Offer(ISacrifice sacrifice)
    {
        var stage = _building.Owner.GetModule<UpgradeModule>()?.CurrentStage;
        var reason = ServiceLocator.Get<IUserManager>().User.EvoLevel < sacrifice.Evolevel ? $"{Loca.Get("sacrifice_needs_evo")} {sacrifice.Evolevel}"
            : stage < sacrifice.UpgradeStage ? $"{Loca.Get("sacrifice_needs_upgrade")} {sacrifice.UpgradeStage + 1}"
            : "";
        return new SacrificeSelection { Sacrifice = sacrifice, LockInfoText = reason, Unlocked = stage is null || reason.Length == 0 };
    }
}

/// <summary>A wish as the list offers it.</summary>
public interface ISacrificeProduction
{
    ISacrifice Sacrifice { get; set; }

    int Quantity { get; set; }

    bool MayProduce { get; }

    bool Unlocked { get; }

    string LockInfoText { get; set; }
}

public class SacrificeSelection : ISacrificeProduction
{
    public required ISacrifice Sacrifice { get; set; }

    public int Quantity { get; set; }

    public bool MayProduce => true;

    public bool Unlocked { get; init; }

    public string LockInfoText { get; set; } = "";
}
