/*
 * Switches an event building's panel between two states, depending on whether its event still has
 * time left. During the event it leads to the upgrade window; afterwards it shows the waiting time
 * and the buttons to move or delete the building. Upgrade messages redraw it through Refresh.
 * Moving and deleting ask first and check the module's IsGone once confirmed.
 */
using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Faith;
using Tuppets.Park;
using Tuppets.Progress;
using Tuppets.Ui;

namespace Tuppets.Buildings;

/// <summary>The panel over a festival's building: the way to its stages while the festival lasts, and its presents afterwards.</summary>
public class EventBuildingIngameInfo : ChargingRewardIngameInfo
{
    public Label CurrentStageText = null!;
    public Label Description = null!;
    public Button UpgradeButton = null!;
    public SceneObject TimeInfo = null!;
    public SceneObject BtnMoveCave = null!;
    public SceneObject BtnDelete = null!;

    private BuildingDataProvider _building = null!;
    private EventBuildingModule _module = null!;
    private bool _isEventRunning;

    public Label TitleText => Name;

    protected override IChargingReward Reward => _building.Data.EventBuildingSlot!;

    /// <summary>
    /// Follows the current stage; a stage without a row in the template gives an empty list.
    /// </summary>
    protected override IEnumerable<VOReward> PossibleRewards => _building.GetRewardRow().PossibleRewards;

    protected override bool HidesIdleOffers => false;

    public override void Init()
    {
        (_building, _module) = (Entity.GetModule<BuildingDataProvider>()!, Entity.GetModule<EventBuildingModule>()!);
        // The handlers don't look at which building a message concerns, since a needless Refresh
        // just draws the same state again.
        AddSubscribtionForCleanup(MessageBus.Subscribe<UpgradeChangedMessage>(_ => Refresh()));
        AddSubscribtionForCleanup(MessageBus.Subscribe<UpgradeFinishedMessage>(_ => Refresh()));
        base.Init();
    }

    public override void Refresh()
    {
        var (id, stage) = (_building.Data.building_id, _building.UpgradeStage);
        // Read once for the whole pass: the property asks the challenge for its time on each call,
        // and two calls could disagree at the moment the event ends.
        _isEventRunning = _module.IsEventRunning;
        TimeInfo.SetActive(!_isEventRunning);
        UpgradeButton.Object.SetActive(_isEventRunning);
        // With two upgrades in the template, stage 2 is the last. The button then stays visible
        // during the event but can't be pressed.
        UpgradeButton.Interactable = !_building.IsAtLastStage();
        base.Refresh();
        CurrentStageText.Text = EventBuildingStages.GetText(stage);
        TitleText.Text = VOConstructionPlan.GetName(_building.Template.construction_plan_id);
        Icon.Sprite = EventBuildingStages.GetIcon(id, stage);
        // After the event the text depends on the stage reached; during it, only on whether
        // another stage is left.
        Description.Text = Loca.Get(!_isEventRunning ? $"upgrade_{id}_{stage}_description" : _building.IsAtLastStage() ? "event_finished_info" : "event_upgrade_info");
        BtnMoveCave.SetActive(!_isEventRunning);
        BtnDelete.SetActive(!_isEventRunning);
    }

    public void OnShowUpgradeWindow()
    {
        // The festival may have ended while the panel was open.
        Refresh();
        if (!_isEventRunning)
            return;
        Hide(false);
        MessageBus.Publish(new Navigate(this, typeof(UpgradeWindow), NavigateAction.Show, WindowMode.RessourcesUsable, new UpgradeWindowAction(_building, false)));
    }

    public void MoveBuildingToCave() => Ask(Loca.Get("move_decoration_cave_popup_content"), Loca.Get("move_decoration_cave_popup_title"), OnMoveCaveConfirmed);

    public new void Remove() => Ask(Loca.Get("remove_decoration_popup_content"), Loca.Get("remove_decoration_popup_title"), OnRemoveConfirmed);

    private void OnMoveCaveConfirmed()
    {
        // The building may have gone while the question was open, and then the answer is dropped.
        if (!_module.IsGone)
            ServiceLocator.Get<IContainerManager>().MoveBuildingToCave(_building);
    }

    private void OnRemoveConfirmed()
    {
        if (!_module.IsGone)
            _building.CommitEntityRemoval();
    }
}
