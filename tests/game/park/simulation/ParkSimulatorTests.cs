/*
 * Checks when the park's clock starts, which ticks a frame sets off and which modules receive
 * them. The simulator waits for two messages, that the game is initialised and that the own park
 * is handled, and is then driven by TimedUpdate with the seconds passed. The subscriptions write
 * each tick into one list of events, which Take returns as text and empties, so a test can compare
 * what happened since its last look.
 */
using Tuppets.App;
using Tuppets.Core;

namespace Tuppets.Park.Tests;

public sealed class ParkSimulatorTests : IDisposable
{
    private readonly OwnPark _park = new();
    private readonly MessageBus _bus;
    private readonly ParkSimulator _simulator;
    private readonly List<string> _events = [];

    public ParkSimulatorTests()
    {
        _bus = _park.Session.Bus;
        // An absence of 600 seconds is ten minutes, and at half a point per minute the first
        // simulation tick reports an energy gain of 5.
        _park.ParkData.last_sim_update = _park.Session.World.Time.DeviceUtc.AddSeconds(-600);
        _park.Session.Services.RegisterSingleton<App.UserService, App.UserService>();
        _simulator = new ParkSimulator(_bus, _park);
        _simulator.Initialize();
        _ = _bus.Subscribe<GameTickMessage>(_ => _events.Add("tick"));
        _ = _bus.Subscribe<PreSimTickMessage>(_ => _events.Add("pre"));
        _ = _bus.Subscribe<SimTickMessage>(m => _events.Add($"sim {m.ParkState.EnergyGain}"));
    }

    public void Dispose() => _park.Dispose();

    private string Take()
    {
        var text = string.Join(", ", _events);
        _events.Clear();
        return text;
    }

    /// <summary>
    /// Brings the simulator to its running state and throws away the first simulation tick, so that
    /// tests begin with an empty list.
    /// </summary>
    private void Start()
    {
        _bus.Publish(new ParkMessage(this, _park.ParkData));
        _bus.Publish(new CompleteParkHandledMessage(this));
        _bus.Publish(new AllInitializedMessage(this));
        Take();
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Time_starts_when_the_game_and_the_own_park_are_ready(bool parkFirst)
    {
        void Park() => _bus.Publish(new CompleteParkHandledMessage(this));
        void Game() => _bus.Publish(new AllInitializedMessage(this));
        _bus.Publish(new ParkMessage(this, _park.ParkData));
        (parkFirst ? (Action)Park : Game)();
        // Time that passes before both messages have come is not made up for later: the update
        // after the start gives a single game tick.
        _simulator.TimedUpdate(100);
        Assert.Equal("", Take());

        (parkFirst ? (Action)Game : Park)();
        // The second message itself sets off the first simulation tick, without waiting for an
        // update.
        Assert.Equal("pre, sim 5", Take());
        _simulator.TimedUpdate(3);
        Assert.Equal("tick", Take());

        _simulator.DeInitialize();
        _simulator.TimedUpdate(100);
        Assert.Equal("", Take());
    }

    [Fact]
    public void A_friends_park_starts_nothing()
    {
        _bus.Publish(new AllInitializedMessage(this));
        // The visited park has to be current before the message comes, because the same message
        // starts the clock at home.
        _park.Current = new Instance(new SilentEntityManager(_bus), _park, new PathNetwork(), false);
        _bus.Publish(new CompleteParkHandledMessage(this));
        _simulator.TimedUpdate(100);
        Assert.Equal("", Take());
    }

    [Fact]
    public void Long_frames_owe_game_ticks_but_one_simulation_tick()
    {
        Start();
        _simulator.TimedUpdate(130);
        // One update gives at most one game tick, and the 130 seconds set off one simulation tick.
        // Its gain is 0 because the last simulation was just now.
        Assert.Equal("tick, pre, sim 0", Take());
        // At 3 seconds a tick, 130 seconds owe 43 game ticks. One is paid, so 42 follow, one per
        // frame; 60 frames are more than enough and add just 0.06 seconds.
        for (var i = 0; i < 60; i++)
            _simulator.TimedUpdate(0.001f);
        // Splitting at a word gives one piece more than the word occurs.
        Assert.Equal(42, Take().Split("tick").Length - 1);

        _simulator.TimedUpdate(1);
        // Resuming forces a simulation tick although little time has passed, and the time since
        // the last tick starts again at 0.
        _bus.Publish(new GameResumedMessage(this));
        _simulator.TimedUpdate(0.1f);
        Assert.Equal("pre, sim 0", Take());
        Assert.Equal(0, _simulator.TimeSinceLastTick);
    }

    [Fact]
    public void Modules_of_the_own_park_live_with_it()
    {
        Start();
        // Declared ahead of the first listener, which captures it and removes the second entity in
        // the middle of a round.
        GameEntity? second = null;
        var first = _park.Add(entity => entity.AddModule(new Listener(() =>
        {
            _events.Add("first");
            if (second != null)
                _park.Own.EntityManager.RemoveEntity(second);
        })));
        second = _park.Add(entity => entity.AddModule(new Listener(() => _events.Add("second"))));
        _simulator.TimedUpdate(3);
        // A module removed during the round is not called any more in that round, and modules run
        // before the tick message is published.
        Assert.Equal("first, tick", Take());
        _park.Own.EntityManager.RemoveEntity(first);
        _simulator.TimedUpdate(3);
        Assert.Equal("tick", Take());
    }

    /// <summary>
    /// Reports game ticks; simulation ticks are ignored, so they cannot blur the expected events.
    /// </summary>
    private sealed class Listener(Action tick) : ISimulationListener
    {
        public void AdvanceSimulation(ParkState state)
        {
        }

        public void UpdateSimulation() => tick();
    }
}
