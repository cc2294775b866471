/*
 * Follows one festival building from its construction to its last stage. Two bus messages drive
 * it: a finished construction or upgrade of that building shows a popup of the stage, and the last
 * stage sets the challenge to Succeeded at once, without waiting for the server. It is also its
 * own NextStep, so the popup of a running challenge offers a button that ends in Do.
 */
using Engine;
using Tuppets.App;
using Tuppets.Buildings;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Progress;
using Tuppets.Tutorial;
using Tuppets.Ui;
using Tuppets.View;

namespace Tuppets.Challenges;

/// <summary>A festival: its building is to be built and brought to its last stage in time.</summary>
public class UpgradeBuildingChallenge : BaseTimeChallenge, ITaskAction
{
    private readonly string _buildingId;

    public UpgradeBuildingChallenge(IMessageBus bus, VOUpgradeBuildingChallengeTemplate template, VOTimeChallenge data) : base(bus, template, data)
    {
        _buildingId = template.BuildingId;
        Listen<FinishedConstructionMessage>(OnConstructionFinished);
        Listen<UpgradeFinishedMessage>(OnUpgradeFinished);
    }

    public override Sprite? Icon => IconUtils.GetIcon("buildings/" + _buildingId);

    public override IEnumerable<ChallengeStage> Stages
    {
        get
        {
            // Stage 0 is the building before its first upgrade, so four upgrades give last = 4 and
            // five stages. Without a template it is -1 and the range is empty.
            var last = ServiceLocator.Get<IFactoryManager>().GetFactory<BuildingFactory>()?.GetTemplate(_buildingId)?.upgrades?.Count ?? -1;
            // A building that has won may have gone into the cave since.
            var reached = Data.State >= TimeChallengeState.Succeeded ? last : Building?.UpgradeStage ?? -1;
            // A building at stage 2 has reached 0, 1 and 2; without a building reached is -1 and
            // no stage is.
            return Enumerable.Range(0, last + 1).Select(stage => GetStage(stage, stage <= reached));
        }
    }

    protected override ITaskAction NextStep => this;

    /// <summary>
    /// Looked up at each read; null while the player's park holds no such building.
    /// </summary>
    private BuildingDataProvider? Building => ServiceLocator.Get<IInstanceManager>().Own.EntityManager.GetEntitiesOfType(GameEntityTypeDrask.BUILDINGS)
        .Select(entity => entity.GetModule<BuildingDataProvider>()).FirstOrDefault(IsOwn);

    /// <summary>Shows the building with its panel; before that its site, or its plan.</summary>
    public void Do()
    {
        if (Building?.Owner is not { } building)
        {
            new BuildTaskAction(Bus, _buildingId).Do();
            return;
        }
        Bus.Publish(new FocusMessage(building.Spatial.CenterCell, this, true));
        // Work in progress answers as if clicked; otherwise the building's own panel opens.
        if (building.GetModule<UpgradeModule>() is { Active: true } work)
            work.EntityClicked(true);
        else
            Bus.Publish(new ShowIngameInfoMessage(this, typeof(EventBuildingIngameInfo), building, true, null));
    }

    private bool IsOwn(BuildingDataProvider? building) => building?.Data.building_id == _buildingId;

    private ChallengeStage GetStage(int stage, bool isReached) =>
        new(Loca.Get($"upgrade_{_buildingId}_{stage}_name"), EventBuildingStages.GetIcon(_buildingId, stage), isReached);

    private void OnConstructionFinished(FinishedConstructionMessage message)
    {
        if (message.Entity?.GetModule<BuildingDataProvider>() is { } building && IsOwn(building) && IsRunning)
            ShowStage(building);
    }

    private void OnUpgradeFinished(UpgradeFinishedMessage message)
    {
        var building = message.BuildingDataProvider;
        if (!IsOwn(building))
            return;
        // Stands before the running check, so the next rewards are asked for even when the
        // challenge is over.
        new GetEventBuildingNextRewardsCommand(building).Execute();
        if (!IsRunning)
            return;
        ShowStage(building);
        if (!building.IsAtLastStage())
            return;
        // Set before ShowPopup, which offers the collect button only in this state.
        Data.State = TimeChallengeState.Succeeded;
        ShowPopup();
    }

    private void ShowStage(BuildingDataProvider building) => Bus.Publish(new ShowPopupMessage(
        this,
        typeof(TimeChallengeStageNotification),
        [new NotificationButton(Loca.Get("alert_button_ok"), null)],
        new TimeChallengeStageNotificationData(GetStage(building.UpgradeStage, true), building.UpgradeStage, building.GetRewardRow().PossibleRewards)));
}
