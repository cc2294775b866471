using Engine;
using Tuppets.Core;
using Tuppets.Park;

namespace Tuppets.Developer;

/// <summary>Tells in the log whether a hut is free once the game runs, and halts the editor there.</summary>
public class VariousTests : Component
{
    private MessageSubscriptionToken? _subscription;

    protected override void Start() => _subscription = ServiceLocator.Get<IMessageBus>().Subscribe<AllInitializedMessage>(_ => Run());

    protected override void OnDestroyed() => _subscription?.Dispose();

    private void Run()
    {
        World.Log.Write("Starting test: ");
        World.Log.Write("Test ended: result = " + ServiceLocator.Get<IInstanceManager>().Own.EntityManager.HasEnoughLivingPlaces());
        if (World.Settings.IsEditor)
            World.Time.Scale = 0;
    }
}
