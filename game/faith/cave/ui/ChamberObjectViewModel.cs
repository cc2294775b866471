/*
 * Draws one tile of a storage chamber window from its ChamberObjectViewData. Setting Data runs
 * Refresh, which picks the look of the tile, and a timer runs RefreshTime for the countdown and
 * the collect button. The view data reads live reward records, so the tile follows them without
 * being given new data. Clicks go up to the StorageChamberWindow above the tile.
 */
using Engine;
using Tuppets.App;
using Tuppets.Buildings;
using Tuppets.Ui;

namespace Tuppets.Faith;

/// <summary>A slot of a storage chamber: taken, empty, or without data still to be bought.</summary>
public class ChamberObjectViewModel : ViewModelBehavior
{
    public SceneObject Content = null!;
    public SceneObject Empty = null!;
    public SceneObject Locked = null!;
    public Picture Icon = null!;
    public Label TxtCount = null!;
    public SceneObject TimeInfo = null!;
    public Label TxtTime = null!;
    public Button BtnCollect = null!;
    public Label TxtCollectButton = null!;
    public Label TxtDescriptionEmpty = null!;

    [NotCopied]
    public ChamberObjectViewData? Data
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    }

    public void OnCollectButtonClicked() => Object.GetAbove<StorageChamberWindow>()?.OnObjectClicked(this);

    public void OnUnlockButtonClicked() => Object.GetAbove<StorageChamberWindow>()?.BuySlot();

    public void Refresh()
    {
        // Without data both comparisons of Count give false, so exactly one of the three objects
        // is shown.
        Locked.SetActive(Data is null);
        Empty.SetActive(Data?.Count == 0);
        Content.SetActive(Data?.Count > 0);
        if (Data is null)
            return;

        TxtDescriptionEmpty.Text = Data.Type == StorageObjectType.Deco ? Loca.Get("deco_slot_empty_description") : Loca.Get("eventbuilding_slot_empty_description");
        if (Data.Count == 0)
            return;

        Icon.Sprite = GetPicture(Data);
        TxtCount.Text = $"x{Data.Count}";
        RefreshTime();
    }

    public void RefreshTime()
    {
        // The timer ticks on empty and locked tiles too, which have no time to show.
        if (Data is not { Count: > 0 })
            return;

        TimeInfo.SetActive(Data.RemainingSeconds > 0);
        TxtTime.Text = Data.RemainingSeconds > 0 ? DateUtils.timeSpanString(Data.RemainingSeconds, false) : "";
        BtnCollect.Object.SetActive(Data.Collectable);
        // Counts the charged ones only: with two of five lamps ready the button says 2x, while
        // TxtCount says x5.
        TxtCollectButton.Text = $"{Data.CollectableCount}x {Loca.Get("button_collect")}";
    }

    /// <summary>
    /// A building's picture depends on its stage: a plan id of construction_mill at stage 2 leads
    /// to upgrades/upgrade_building_mill_2.
    /// </summary>
    internal static Sprite? GetPicture(ChamberObjectViewData data) => data.Type == StorageObjectType.Deco
        ? VOConstructionPlan.GetIcon(data.TemplateId, true)
        : IconUtils.GetIcon($"upgrades/upgrade_{data.TemplateId.Replace("construction", "building")}_{data.UpgradeStage}");

    protected override void Init()
    {
        base.Init();
        // Without the timer the countdown would stand still until the next Refresh.
        StartTimer(1);
    }

    protected override void OnTimerTick() => RefreshTime();
}
