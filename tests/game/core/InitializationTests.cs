/*
 * Checks the order and the frame in which ApplicationInitializer starts services, and how
 * ApplicationUpdater steps its participants. Step advances the frame counter and the updater
 * together, and each helper writes its events with the current frame in front, so one list shows
 * both order and timing. The initializer does its work only through the updater, which is why
 * nothing starts until Step is called after InitializeAll.
 */
namespace Tuppets.Core.Tests;

public sealed class InitializationTests : IDisposable
{
    private readonly MessageBus _bus = new();
    private readonly ApplicationUpdater _updater = new();
    private readonly ApplicationInitializer _initializer;
    private readonly IDisposable _locator;
    private readonly List<string> _events = [];
    private int _frame;

    public InitializationTests()
    {
        var services = new ServiceManager();
        services.RegisterInstance<IMessageBus>(null, _bus);
        // The service manager with the bus is in use only until Dispose gives it back, so that one
        // test does not leave its bus to the next.
        _locator = ServiceLocator.Use(services);
        _initializer = new ApplicationInitializer(_bus);
        _initializer.SetUpdater(_updater);
        _ = _bus.Subscribe<InitializedMessage>(m => _events.Add($"{_frame} {((Service)m.InitializedObject).Name} ready"));
        _ = _bus.Subscribe<AllInitializedMessage>(_ => _events.Add($"{_frame} all"));
    }

    public void Dispose() => _locator.Dispose();

    [Fact]
    public void Phases_start_one_a_frame_and_again_after_a_reload()
    {
        Register("late", 3);
        Register("early", 0);
        for (var run = 0; run < 2; run++)
        {
            _initializer.InitializeAll();
            // The second call must not start anything twice. Phase 0 starts in frame 2 and each
            // phase number takes one more frame, even if nobody is in it, so phase 3 starts in
            // frame 5.
            _initializer.InitializeAll();
            Step(6);
            Assert.Equal(["2 early starts", "2 early ready", "5 late starts", "5 late ready", "5 all"], _events);
            _bus.Publish(new DeInitializeApplicationMessage(this));
            Assert.False(_initializer.AllInitialized);
            _events.Clear();
            _frame = 0;
        }
    }

    [Fact]
    public void A_service_that_fails_to_end_keeps_nobody_from_starting_again()
    {
        // This service throws while it is being ended. It and its neighbour must still both start
        // again, two frames after the next InitializeAll, which is frame 4.
        Register("clumsy", 0).FailsToEnd = true;
        Register("next", 0);
        _initializer.InitializeAll();
        Step(2);
        _events.Clear();
        _bus.Publish(new DeInitializeApplicationMessage(this));
        _initializer.InitializeAll();
        Step(2);
        Assert.Equal(["4 clumsy starts", "4 next starts", "4 clumsy ready", "4 next ready", "4 all"], _events);
    }

    [Fact]
    public void A_service_that_is_not_ready_holds_up_the_next_phase()
    {
        var slow = Register("slow", 0);
        slow.ReadyAtOnce = false;
        Register("next", 1);
        _initializer.InitializeAll();
        Step(5);
        Assert.Equal(["2 slow starts"], _events);

        // Becoming ready between two frames is noticed in the next one, frame 6, and the following
        // phase starts one frame later.
        slow.BecomeReady();
        Step(2);
        Assert.Equal(["2 slow starts", "6 slow ready", "7 next starts", "7 next ready", "7 all"], _events);
    }

    [Fact]
    public void A_service_waits_for_those_of_its_dependencies_that_are_not_ready()
    {
        var market = Register("market", 0);
        var bakery = Register("bakery", 0);
        var mill = Register("mill", 0);
        mill.ReadyAtOnce = false;
        // Market is registered first but has to wait: bakery and mill start in its place, and
        // market follows in the same frame in which mill is found ready. No "bakery ready" entry
        // is expected in either list.
        market.Needs = [bakery, mill];
        _initializer.InitializeAll();
        Step(3);
        Assert.Equal(["2 bakery starts", "2 mill starts"], _events);

        mill.BecomeReady();
        Step(1);
        Assert.Equal(["4 mill ready", "4 market starts", "4 market ready", "4 all"], _events[2..]);
    }

    [Fact]
    public void The_updater_steps_whoever_is_there_in_the_order_of_arrival()
    {
        _updater.AddUpdatable(new Participant(() => Add("once", false)));
        _updater.AddUpdatable(new Participant(() => Add("always", true)));
        // A participant added during an update still has its turn in the same frame, after those
        // already there. Returning false ends the participation, so only "always" is left in frame
        // 2.
        _updater.AddUpdatable(new Participant(() =>
        {
            _updater.AddUpdatable(new Participant(() => Add("new", false)));
            return Add("adds", false);
        }));
        Step(2);
        Assert.Equal(["1 once", "1 always", "1 adds", "1 new", "2 always"], _events);
    }

    [Fact]
    public void Whoever_removes_itself_and_leaves_takes_nobody_along()
    {
        // The variable is declared first because the lambda has to refer to the participant it
        // belongs to.
        Participant leaving = null!;
        leaving = new Participant(() =>
        {
            // It leaves in two ways at once, by this call and by returning false. The second must
            // not hit "stays", which has moved up into its place.
            _updater.RemoveUpdatable(leaving);
            return Add("leaves", false);
        });
        _updater.AddUpdatable(leaving);
        _updater.AddUpdatable(new Participant(() => Add("stays", true)));
        Step(2);
        Assert.Equal(["1 leaves", "1 stays", "2 stays"], _events);
    }

    private bool Add(string text, bool stay)
    {
        _events.Add($"{_frame} {text}");
        return stay;
    }

    private void Step(int frames)
    {
        for (var i = 0; i < frames; i++)
        {
            // Counted before the update, so events of the first step carry a 1.
            _frame++;
            _updater.Update(0.03f);
        }
    }

    private Service Register(string name, int phase)
    {
        // The frame is read when the event occurs, not when the service is registered.
        var service = new Service(_bus, name, phase, text => _events.Add($"{_frame} {text}"));
        _initializer.RegisterInitializable(service, 0);
        return service;
    }

    private sealed class Service(IMessageBus bus, string name, int phase, Action<string> tell) : InitializableService(bus)
    {
        public string Name => name;

        public bool ReadyAtOnce { get; set; } = true;

        public bool FailsToEnd { get; set; }

        public IInitializable[] Needs { get; set; } = [];

        public override int PriorityNum => phase;

        protected override IEnumerable<IInitializable> Dependencies => Needs;

        public void BecomeReady() => IsInitializedSelf = true;

        protected override void InitializeSelf()
        {
            tell(name + " starts");
            // If ReadyAtOnce is false, the service has started but counts as unfinished until the
            // test calls BecomeReady.
            IsInitializedSelf = ReadyAtOnce;
        }

        protected override void DeInitializeSelf()
        {
            if (FailsToEnd)
                throw new InvalidOperationException();
        }
    }

    private sealed class Participant(Func<bool> update) : IUpdatable
    {
        public void SetUpdater(IUpdater updater)
        {
        }

        /// <summary>
        /// The result tells the updater whether to keep this participant for the next frame.
        /// </summary>
        public bool TimedUpdate(float dtime) => update();
    }
}
