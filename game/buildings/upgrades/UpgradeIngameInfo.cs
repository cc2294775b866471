/*
 * Shows the current stage of one building and passes the player's buttons on to its UpgradeModule.
 * Init draws everything once and subscribes to changes; Refresh rebuilds rows, buttons and icons,
 * while each tick renews only the time part. Once the module has no current stage, Refresh drops
 * ForceShow and leaves the rest as it is.
 */
using Engine;
using Tuppets.Park;
using Tuppets.Tutorial;
using Tuppets.Ui;

namespace Tuppets.Buildings;

/// <summary>The panel over a building that is getting a new stage: what that needs, then how long it takes.</summary>
public class UpgradeIngameInfo : ResourceIngameInfo
{
    public SceneObject? CancelButton;
    public Picture? UpgradeIcon;

    public new string Id => Upgrade?.UpgradeId ?? "";

    private UpgradeModule? Module => Entity.GetModule<UpgradeModule>();

    // Never kept: the panel must not serve a stage that is over.
    private VOUpgrade? Upgrade => Module?.GetCurrentUpgrade();

    public override void Init()
    {
        base.Init();
        // The handler doesn't look at the sender, so a change at any building redraws this panel
        // too.
        AddSubscribtionForCleanup(MessageBus.Subscribe<UpgradeChangedMessage>(_ => Refresh(true)));
        Refresh(true);
    }

    public void StartUpgrade() => Module?.StartUpgrade();

    public void FinishUpgrade() => Module?.AccelerateUpgrade();

    public void CancelOrAbortUpgrade() => Module?.CancelOrAbortUpgrade();

    public override void Refresh(bool forceRefresh)
    {
        if (Upgrade is not { Template: { } stage } upgrade)
        {
            ForceShow = false;
            return;
        }
        var rows = stage.GetNeeds().ConvertAll(need => Row(need.Product, need.Count));
        var isAllThere = rows.TrueForAll(row => row.UserCount >= row.Count);
        // Settled before the return below, so it is up to date for an inactive panel as well. A
        // planned stage with 3 of 3 in its only row gives true, with 2 of 3 false; a stage without
        // needs counts as complete.
        ForceShow = isAllThere && upgrade.Planned;
        if (!forceRefresh && !Object.ActiveInHierarchy)
            return;

        SetDataWithFood(upgrade.Planned ? rows : [], stage.NeededFood);
        StartButton?.SetActive(upgrade.Planned && isAllThere);
        BuyButton?.SetActive(upgrade.Planned && !isAllThere);
        ProductParent?.SetActive(!isAllThere && !upgrade.Started);
        FinishButton?.SetActive(!upgrade.Planned);
        CancelButton?.SetActive(upgrade.Planned || upgrade.Started);
        ShowIcons(stage);
        UpdateTime();
    }

    public void UpdateTime()
    {
        var upgrade = Upgrade;
        TimeArea?.SetActive(upgrade?.CompletionTime != null);
        // A started stage has no completion time until somebody works at it; that gap is shown as
        // waiting.
        ShowWaiting(upgrade is { Started: true, CompletionTime: null }, Module?.IsWorkerWalking == true);
        if (upgrade?.CompletionTime?.GetRemainingSeconds() is not { } left)
        {
            TimeLabel?.Text = "";
            return;
        }
        ShowTime(left);
        // There is nothing left to buy, and the pin wants the place.
        if (left == 0)
        {
            ForceShow = false;
            Hide(false);
        }
    }

    protected override void OnTick() => UpdateTime();

    private void ShowIcons(VOUpgradeTemplate stage)
    {
        var building = Entity.GetModule<BuildingDataProvider>()!;
        // The icon goes by the stage that the home has now, as on its card: while stage 2 is being
        // built, 1 is passed. Other buildings get null and fall back to their own icon with the
        // stage's badge.
        var nextHome = building.BuildingType == BuildingType.POPULATION ? IconUtils.GetLivingPlaceUpgradeIcon(building.Template.id, stage.Stage - 1) : null;
        Icon?.Sprite = nextHome ?? IconUtils.GetIcon("buildings/" + building.Template.id);
        UpgradeIcon?.Sprite = IconUtils.GetIcon($"upgrades/upgrade_building_{stage.Stage}");
        UpgradeIcon?.Object.SetActive(nextHome == null);
    }
}
