/*
 * Drives the own park with two clocks that TimedUpdate feeds: a short game tick that lets
 * listeners look for due work, and a longer simulation tick that advances them. Listeners come and
 * go with the entities that carry them. The simulation tick has UpdateParkSimulationCommand put
 * new rates into the shared ParkState, then passes that state to the listeners and to
 * SimTickMessage. Nothing runs until StartClocks has seen both start events.
 */
using Tuppets.App;
using Tuppets.Core;

namespace Tuppets.Park;

/// <summary>Lets time pass in the own park. Its clocks start when the whole game is ready and the park stands.</summary>
public class ParkSimulator(IMessageBus messageBus, IInstanceManager instanceManager) : InitializableService(messageBus), IUpdatable
{
    private const float GameTickSeconds = 3;
    private const float SimulationTickSeconds = 60;

    /// <summary>
    /// A set, so a listener that is registered twice still gets one call per tick.
    /// </summary>
    private readonly HashSet<ISimulationListener> _listeners = [];
    private ParkState _mainParkState = new();
    private float _gameTickTime;
    private float _simulationTickTime;
    private bool _initialized;
    private bool _completelyInitialized;

    public override int PriorityNum => 2;

    /// <summary>Seconds since the last simulation tick.</summary>
    public float TimeSinceLastTick => _simulationTickTime;

    public void SetUpdater(IUpdater updater) => updater.AddUpdatable(this);

    public void RegisterSimulationListener(ISimulationListener listener) => _listeners.Add(listener);

    public void DeregisterSimulationListener(ISimulationListener listener) => _listeners.Remove(listener);

    public bool TimedUpdate(float dtime)
    {
        if (!_completelyInitialized)
            return true;
        _gameTickTime += dtime;
        _simulationTickTime += dtime;
        if (_gameTickTime >= GameTickSeconds)
        {
            RunGameTick();
            // Keeps the remainder: a tick at 3.4 seconds leaves 0.4. After a long frame of 10
            // seconds one tick runs and 7 remain, so the others follow on the next updates.
            _gameTickTime -= GameTickSeconds;
        }
        if (_simulationTickTime >= SimulationTickSeconds)
        {
            Logger.Log("SIMTICK");
            RefreshMainParkSimulation();
        }
        return true;
    }

    /// <summary>One simulation tick: the server's news, the time since the last one, and everybody who lives by it.</summary>
    public void RefreshMainParkSimulation()
    {
        // Before the clocks run nobody knows how much time has passed. They start with a tick.
        if (!_completelyInitialized)
            return;
        // Starts the minute anew even when the refresh was called from elsewhere. The dropped
        // remainder isn't lost, since the command measures the elapsed time by the clock.
        _simulationTickTime = 0;
        ServiceLocator.Get<UserService>().GetNotifications();
        _bus.Publish(new PreSimTickMessage(this));
        // Must come before the listeners, which read the rates that it sets in the state.
        new UpdateParkSimulationCommand(_mainParkState, instanceManager).Execute();
        // Runs over a copy, because listeners may change the set. One that is removed meanwhile is
        // skipped, and one that is added waits for the next tick.
        foreach (var listener in _listeners.ToArray())
        {
            if (_listeners.Contains(listener))
                listener.AdvanceSimulation(_mainParkState);
        }
        _bus.Publish(new SimTickMessage(this, _mainParkState));
    }

    protected override void InitializeSelf()
    {
        AddSubscribtionForCleanup(_bus.Subscribe<EntitiesAddedMessage>(OnEntitiesAdded));
        AddSubscribtionForCleanup(_bus.Subscribe<EntitiesRemovedMessage>(OnEntitiesRemoved));
        AddSubscribtionForCleanup(_bus.Subscribe<AllInitializedMessage>(_ => StartClocks(true)));
        AddSubscribtionForCleanup(_bus.Subscribe<GameResumedMessage>(OnGameResumed));
        AddSubscribtionForCleanup(_bus.Subscribe<ParkMessage>(OnPark));
        AddSubscribtionForCleanup(_bus.Subscribe<CompleteParkHandledMessage>(_ => StartClocks(instanceManager.IsOwn)));
        IsInitializedSelf = true;
        _mainParkState = new ParkState();
    }

    protected override void DeInitializeSelf()
    {
        // Both flags fall, so the clocks need both start events again.
        _initialized = false;
        _completelyInitialized = false;
        _gameTickTime = 0;
        _simulationTickTime = 0;
    }

    private void RunGameTick()
    {
        // A listener may build or remove entities, and with them other listeners.
        foreach (var listener in _listeners.ToArray())
        {
            if (_listeners.Contains(listener))
                listener.UpdateSimulation();
        }
        _bus.Publish(new GameTickMessage(this));
    }

    /// <summary>The second of the two events starts the clocks, whichever it is.</summary>
    private void StartClocks(bool counts)
    {
        // The first event only sets the flag below, even if it doesn't count. A finished park
        // counts only when it is the own one, so arriving at a friend's park doesn't start the
        // clocks. Each later event that counts runs another tick.
        if (_initialized && counts)
        {
            _completelyInitialized = true;
            RefreshMainParkSimulation();
        }
        _initialized = true;
    }

    private void OnPark(ParkMessage message)
    {
        // A visited park must not overwrite the time up to which the own one is simulated.
        if (instanceManager.IsOwn)
        {
            _mainParkState.LastSimTick = message.Park.last_sim_tick;
            _mainParkState.LastSimUpdate = message.Park.last_sim_update;
        }
    }

    private void OnGameResumed(GameResumedMessage message)
    {
        if (IsInitialized)
        {
            Logger.Log("[Game:b]Vuro Zizorudaz resuming - Getting state from server");
            // Fills the clock, so that the next update runs a simulation tick at once instead of
            // up to a minute later.
            _simulationTickTime = SimulationTickSeconds;
        }
    }

    private void OnEntitiesAdded(EntitiesAddedMessage message)
    {
        foreach (var listener in message.Entities.SelectMany(entity => entity.GetModules<ISimulationListener>()))
            RegisterSimulationListener(listener);
    }

    private void OnEntitiesRemoved(EntitiesRemovedMessage message)
    {
        foreach (var listener in message.Entities.SelectMany(entity => entity.GetModules<ISimulationListener>()))
            DeregisterSimulationListener(listener);
    }
}
