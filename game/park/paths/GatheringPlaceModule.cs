/*
 * Gives idle villagers spots to rest at, and keeps them in place while the object is moved. The
 * spots arrive through AddAnimationSpots, and searchers ask HasPlace before they take a free one.
 * When a move starts, each villager on a spot gets a waiting job, which is remembered in a list;
 * the end of the move, the end of placing or the disposal ends those jobs.
 */
using Engine;
using Tuppets.Agents;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.View;

namespace Tuppets.Park;

/// <summary>A place where villagers meet who have nothing to do.</summary>
public class GatheringPlaceModule : IGameEntityModule, IGameEntityStateListener, IEntityClickedModule, IDisposable
{
    private readonly AnimationSpots _spots;
    private readonly MessageSubscriptionToken[] _subscriptions;
    /// <summary>
    /// The waits this place has handed out and not yet ended; filled when a move starts, emptied by
    /// ReleaseVillagers.
    /// </summary>
    private readonly List<(GameEntity Villager, IdleJob Job)> _waits = [];

    public GatheringPlaceModule(IMessageBus bus)
    {
        _spots = new AnimationSpots(this);
        _subscriptions = [bus.Subscribe<MoveEntityStartedMessage>(OnMoveStarted), bus.Subscribe<GameEntityMovedMessage>(OnMoved)];
    }

    public virtual GameEntity Owner { get; set; } = null!;

    public void AddAnimationSpots(IEnumerable<AnimationSpotComponent> spots)
    {
        // The sequence is gone through twice below, so it is read once into an array.
        var taken = spots.ToArray();
        _spots.Add(taken);
        foreach (var spot in taken)
            spot.GatheringPlace = this;
    }

    /// <summary>
    /// False as well while no spots have arrived, not just when all are taken.
    /// </summary>
    public bool HasPlace() => _spots.Free.Any();

    public AnimationSpotComponent? GetFreeAnimationSpot() => _spots.Free.FirstOrDefault();

    public IEnumerable<AnimationSpotComponent> GetAnimationSpots() => _spots.Current;

    public bool AvoidContextMenuWhenHandled => true;

    public Type? ContextMenu => null;

    /// <summary>It has no work and no window, but something to say.</summary>
    public virtual bool EntityClicked(bool ownPark)
    {
        if (ownPark && Owner.GetModule<BuildingDataProvider>()?.Template.construction_plan_id is { } plan)
            ServiceLocator.Get<IMessageBus>().Publish(new ShowScrollingMessageMessage(this, Loca.Get("construction_plan_" + plan + "_info_text"), Color.White, Owner));
        // In the own park the click counts as handled even if there was no text to show; in a
        // friend's park it doesn't.
        return ownPark;
    }

    public void OnEntityStateChanged(GameEntityState oldState, GameEntityState newState)
    {
        // Covers each way out of placing, whatever state comes next.
        if (oldState == GameEntityState.Placing && newState != GameEntityState.Placing)
            ReleaseVillagers();
    }

    public virtual void Dispose()
    {
        // Villagers would otherwise keep waiting for a place that is gone.
        ReleaseVillagers();
        foreach (var subscription in _subscriptions)
            subscription.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>The villagers stand still while their place is in the air.</summary>
    private void OnMoveStarted(MoveEntityStartedMessage message)
    {
        if (message.GameEntity != Owner)
            return;
        // Works on a copy, so that the loop holds even if a new job changes the spots.
        foreach (var spot in _spots.Current.ToArray())
        {
            if (spot.Tuppet is { } villager)
            {
                var wait = new IdleJob();
                villager.GetModule<AgentModule>()?.AddBehaviourJob(wait, true);
                _waits.Add((villager, wait));
            }
        }
    }

    private void OnMoved(GameEntityMovedMessage message)
    {
        if (message.GameEntity == Owner)
        {
            // Taken before the release, which empties the list. The villagers are advanced after
            // all waits are marked as done, so that none is still held by its wait.
            var villagers = _waits.ConvertAll(wait => wait.Villager);
            ReleaseVillagers();
            villagers.ForEach(villager => villager.GetModule<AgentModule>()?.Advance(0));
        }
    }

    // Ends the wait itself, whether it has begun or not; whoever got other work meanwhile keeps that.
    private void ReleaseVillagers()
    {
        _waits.ForEach(wait => wait.Job.DoneForced = true);
        _waits.Clear();
    }
}
