using Tuppets.Agents;
using Tuppets.Core;
using Tuppets.View;

namespace Tuppets.Park;

/// <summary>A place where villagers meet who have nothing to do.</summary>
public class GatheringPlaceModule : IGameEntityModule, IDisposable
{
    private readonly AnimationSpots _spots;
    private readonly MessageSubscriptionToken[] _subscriptions;
    private readonly List<GameEntity> _movedVillagers = [];

    public GatheringPlaceModule(IMessageBus bus)
    {
        _spots = new AnimationSpots(this);
        _subscriptions = [bus.Subscribe<MoveEntityStartedMessage>(OnMoveStarted), bus.Subscribe<GameEntityMovedMessage>(OnMoved)];
    }

    public virtual GameEntity Owner { get; set; } = null!;

    public void AddAnimationSpots(IEnumerable<AnimationSpotComponent> spots)
    {
        var taken = spots.ToArray();
        _spots.Add(taken);
        foreach (var spot in taken)
        {
            spot.GatheringPlace = this;
        }
    }

    public bool HasPlace() => _spots.Free.Any();

    public AnimationSpotComponent? GetFreeAnimationSpot() => _spots.Free.FirstOrDefault();

    public IEnumerable<AnimationSpotComponent> GetAnimationSpots() => _spots.Current;

    public virtual void Dispose()
    {
        foreach (var subscription in _subscriptions)
        {
            subscription.Dispose();
        }
        GC.SuppressFinalize(this);
    }

    /// <summary>The villagers stand still while their place is in the air.</summary>
    private void OnMoveStarted(MoveEntityStartedMessage message)
    {
        if (message.GameEntity != Owner)
        {
            return;
        }
        _movedVillagers.Clear();
        foreach (var spot in _spots.Current.ToArray())
        {
            if (spot.Tuppet is { } villager)
            {
                villager.GetModule<AgentModule>()?.AddBehaviourJob(new IdleJob(), true);
                _movedVillagers.Add(villager);
            }
        }
    }

    private void OnMoved(GameEntityMovedMessage message)
    {
        if (message.GameEntity != Owner)
        {
            return;
        }
        foreach (var villager in _movedVillagers)
        {
            var agent = villager.GetModule<AgentModule>();
            agent?.CancelCurrentJob();
            agent?.Advance(0);
        }
        _movedVillagers.Clear();
    }
}
