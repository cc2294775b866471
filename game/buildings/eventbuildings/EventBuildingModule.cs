using Tuppets.Challenges;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Progress;
using Tuppets.Tutorial;
using Tuppets.View;

namespace Tuppets.Buildings;

/// <summary>The building of a festival. While that lasts it is improved; afterwards it gives presents as a decoration does.</summary>
public sealed class EventBuildingModule : IGameEntityModule, IEventBuildingModule, IEntityClickedModule, ISimulationListener, IDisposable
{
    private readonly IMessageBus _messageBus;
    private readonly BuildingDataProvider _building;
    private readonly UpgradeBuildingChallenge? _challenge;
    private readonly RewardSparkle _sparkle;
    private bool _isRunning;

    public EventBuildingModule(IMessageBus messageBus, GameEntity entity)
    {
        (_messageBus, Owner, _building, _sparkle) = (messageBus, entity, entity.GetModule<BuildingDataProvider>()!, new RewardSparkle(entity));
        if (string.IsNullOrEmpty(Slot?.event_id))
            return;
        var (challenges, eventId) = (ServiceLocator.Get<ITimeChallengeManager>(), _building.Template.EventId);
        // A challenge that was retired must not keep the park from loading.
        if (challenges?.GetTemplate(eventId) is null)
        {
            Logger.Log("No template found for eventId " + eventId, LogLevel.Error);
            return;
        }
        _challenge = challenges.GetChallenge(eventId) as UpgradeBuildingChallenge;
        _isRunning = IsEventRunning;
    }

    public GameEntity Owner { get; set; }

    /// <summary>Asking is also what lets the building notice the end.</summary>
    public bool IsEventRunning => _isRunning = _challenge?.Data.TimeLeft > 0;

    public bool Collectable => !_isRunning && Slot?.IsCharged() == true;

    /// <summary>The server is rolling the present anew, so the one in the record would be the wrong one.</summary>
    public bool AwaitsNextRewards { get; set; }

    /// <summary>It was thrown away or carried into the cave.</summary>
    public bool IsGone { get; private set; }

    public bool AvoidContextMenuWhenHandled => true;

    public Type? ContextMenu => null;

    private EventBuildingSlot? Slot => _building.Data.EventBuildingSlot;

    public void AdvanceSimulation(ParkState state)
    {
    }

    public void UpdateSimulation() => CheckSparkle();

    public void CheckSparkle()
    {
        if (Collectable)
            _sparkle.Show();
    }

    public bool EntityClicked(bool ownPark)
    {
        if (ownPark && !Collectable && Owner.GetModule<UpgradeModule>()?.GetCurrentUpgrade() is null)
            _messageBus.Publish(new ShowIngameInfoMessage(this, typeof(EventBuildingIngameInfo), Owner, true, null));
        if (ownPark)
            Collect();
        return ownPark;
    }

    public void Collect()
    {
        if (!Collectable || !_sparkle.Exists || AwaitsNextRewards || !Slot!.CheckWarehouseSpace())
            return;
        new CollectEventBuildingRewardCommand(_building).Execute();
        _sparkle.Hide();
    }

    public void Dispose()
    {
        IsGone = true;
        _sparkle.Dispose();
    }
}
