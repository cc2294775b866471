/*
 * Checks how pins over entities are shown, replaced, tapped and taken away. A PinModule on an
 * entity gets the requests, and the PinUIRenderManager on the canvas holds the displays, which the
 * tests read back through Displays and Seen. Pins take time to pop in and out, so most checks come
 * after a Step. The constructor fills the manager's prefabs first, because a pin is built from the
 * one for its kind.
 */
using Engine;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.Tests;
using Tuppets.Villagers;

namespace Tuppets.View.Tests;

public sealed class PinTests : IDisposable
{
    private readonly ShownPark _park = new();
    private readonly PinUIRenderManager _manager;
    private readonly PinModule _pins;

    public PinTests()
    {
        var canvas = new SceneObject("canvas");
        canvas.Add<Canvas>();
        _manager = canvas.Add<PinUIRenderManager>();
        // One template for each kind, found by its name; Text is left out.
        foreach (var kind in Enum.GetNames<PinBaseType>().Where(name => name != nameof(PinBaseType.Text)))
            _manager.Prefabs.Add(new StringGameObjectPair { key = kind, prefab = Template(kind) });
        _pins = AddPins(3, 3);
    }

    [Fact]
    public void The_more_important_pin_is_seen_and_the_other_comes_after_it()
    {
        var messages = 0;
        _ = _park.Bus.Subscribe<ShowPinMessage>(_ => messages++);
        // Depth 2 outranks the 1 of the pin that waits. The notification is of another kind and
        // does not compete with either.
        var finished = Pin("done", depth: 2);
        var other = Pin("other", PinBaseType.Notification);
        // Pins are told apart by type, not by object: Pin("waits") makes a new config at each call
        // and still counts as one.
        for (var tick = 0; tick < 5; tick++)
        {
            _pins.ShowPin(finished);
            _pins.ShowPin(Pin("waits"));
            _pins.ShowPin(other);
        }
        Step(1);
        Assert.Equal("done other", Seen());
        // Asking again for a shown pin sends no message, while asking for the waiting one does so
        // each time: 1 for done, 5 for waits, 1 for other.
        Assert.Equal(1 + 5 + 1, messages);

        _pins.HidePin(finished);
        Step(1);
        Assert.Equal("other waits", Seen());
        // Asked for five times, it waited once: nothing comes back when it is gone.
        _pins.HidePin(Pin("waits"));
        Step(1);
        Assert.Equal("other", Seen());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_pin_that_waits_can_be_withdrawn(bool withAll)
    {
        var finished = Pin("done", depth: 2);
        _pins.ShowPin(finished);
        _pins.ShowPin(Pin("waits"));
        if (withAll)
            _pins.HideAllPins();
        else
            _pins.HidePin(Pin("waits"));
        _pins.HidePin(finished);
        Step(1);
        Assert.Equal("", Seen());
    }

    [Fact]
    public void An_equal_pin_takes_the_place_at_once_on_the_same_display()
    {
        _pins.ShowPin(Pin("one"));
        var display = Displays().Single();
        // At equal depth the newer pin wins, and the Pin component is reused.
        _pins.ShowPin(Pin("two"));
        Step(1);
        Assert.Equal("two", Seen());
        Assert.Same(display, Displays().Single());
    }

    [Fact]
    public void A_pin_with_a_life_time_goes_by_itself()
    {
        _pins.ShowPin(Pin("short", seconds: 1));
        Step(0.9f);
        Assert.Equal("short", Seen());
        // Now 1.6 seconds in, past the life time of 1 and the 0.3 for popping out.
        Step(0.7f);
        Assert.Equal("", Seen());
        // The manager is asked directly here, so the config has to name the provider that the
        // module otherwise fills in.
        Assert.False(_manager.IsPinVisible(Pin("short", provider: _pins)));
    }

    [Fact]
    public void A_tap_reaches_the_objects_modules_unless_somebody_takes_it()
    {
        var tapped = new List<string>();
        var types = new List<string>();
        _ = _park.Bus.Subscribe<PinClickedMessage>(message => types.Add(message.PinType));
        _pins.Owner.AddModule(new Collector(tapped));
        var stays = Pin("stays");
        stays.RemoveOnClick = false;
        _pins.ShowPin(stays);
        Displays().Single().OnClick();
        Step(1);
        Assert.Equal("stays", Seen());

        var taker = new Taker(tapped);
        _manager.AddPinClickValidator(taker);
        // This pin replaces the one that stayed, as their depths are equal, which leaves a single
        // display to tap.
        _pins.ShowPin(Pin("goes"));
        Displays().Single().OnClick();
        Step(1);
        Assert.Equal("", Seen());
        // The taker keeps the tap from the Collector, but PinClickedMessage is sent in both cases.
        Assert.Equal(["collect stays", "take goes"], tapped);
        Assert.Equal(["stays", "goes"], types);
    }

    [Fact]
    public void A_buildings_pin_is_repeated_over_who_works_there()
    {
        var villager = AddPins(9, 9);
        // An assignment without workers stands beside the one that employs the villager, so an
        // empty crew has to be coped with too.
        _pins.Owner.AddModule(Crew());
        _pins.Owner.AddModule(Crew(new EmployeeDataProvider(villager.Owner, _park.Bus, new VOEmployee(), Fake.Silent<IEquipmentManager>())));
        var finished = PinTemplate.PIN_FINISH;
        _pins.ShowPin(finished);
        var bubble = Displays().Single(pin => pin.Config!.PinProvider == villager).Config!;
        // The villager's copy is for display off the screen only and is not removed by a tap.
        Assert.Equal((PinBaseType.Bubble, false, true, false, 1), (bubble.PinBaseType, bubble.ShowOnScreen, bubble.ShowOffSceen, bubble.RemoveOnClick, bubble.Depth));
        _pins.HidePin(finished);
        Step(1);
        Assert.Equal("", Seen());
    }

    [Fact]
    public void Whoever_is_gone_leaves_no_pins_behind()
    {
        var other = AddPins(5, 5);
        other.ShowPin(Pin("gone"));
        _pins.ShowPin(Pin("here"));
        _park.Own.Own.EntityManager.RemoveEntity(other.Owner);
        Step(0.1f);
        Assert.Equal("here", Seen());
        // The same park is passed as old and new: the message alone clears the displays, and the
        // module can show pins again afterwards.
        _park.Bus.Publish(new ParkSwitchedMessage(_park.Own.Own, _park.Own.Own, this, true));
        Step(0.1f);
        Assert.Empty(Displays());
        _pins.ShowPin(Pin("again"));
        Assert.Equal("again", Seen());
        Assert.Empty(_park.Faults);
    }

    [Fact]
    public void A_friends_park_shows_only_what_is_meant_for_guests()
    {
        _pins.ShowPin(Pin("mine"));
        // Only Current changes and no message is sent; the pin already shown must go as well.
        _park.Own.Current = new Instance(new SilentEntityManager(_park.Bus), _park.Own, new PathNetwork(), false);
        _pins.ShowPin(Pin("mine"));
        var forGuests = Pin("help", PinBaseType.Speech);
        forGuests.ShowInForeignPark = true;
        _pins.ShowPin(forGuests);
        Step(1);
        Assert.Equal("help", Seen());
    }

    public void Dispose() => _park.Dispose();

    private static PinConfig Pin(string type, PinBaseType kind = PinBaseType.Info, int depth = 1, float seconds = float.PositiveInfinity, IPinProvider? provider = null) =>
        new(type, kind, seconds) { Depth = depth, PinProvider = provider };

    /// <summary>
    /// The root is off, so that its components do not start in the template itself. The short pop
    /// times of 0.3 let one pin leave and the next appear within the Step(1) of the tests.
    /// </summary>
    private static SceneObject Template(string kind)
    {
        var root = new SceneObject(kind) { Rect = new UiRect() };
        root.SetActive(false);
        root.Add<EntityInfoComponent>();
        var sign = new SceneObject("sign", root) { Rect = new UiRect() };
        sign.Add<Pin>();
        var effects = sign.Add<AppearingEffects>();
        (effects.PopInTime, effects.PopOutTime) = (0.3f, 0.3f);
        return root;
    }

    private PinModule AddPins(int x, int y)
    {
        var entity = _park.Make(x, y, 1, 1);
        var pins = new PinModule(_park.Bus, _park.Own);
        entity.AddModule(pins);
        _park.Own.Own.EntityManager.AddEntity(entity);
        return pins;
    }

    private void Step(float seconds)
    {
        for (var time = 0f; time < seconds; time += 1 / 30f)
            _park.Step();
    }

    private List<Pin> Displays() => _manager.Object.AllBelow<Pin>();

    /// <summary>
    /// Sorted by character value, so the order of the displays in the tree does not matter.
    /// </summary>
    private string Seen() => string.Join(' ', Displays().Select(pin => pin.PinType).Order(StringComparer.Ordinal));

    private sealed class Collector(List<string> tapped) : IPinActionHandler
    {
        public void CommitPinAction(PinConfig pinConfig) => tapped.Add("collect " + pinConfig.PinType);
    }

    private sealed class Taker(List<string> tapped) : IPinClickHandler
    {
        public bool HandlesPinClick(PinConfig pin) => true;

        public void HandlePinClick(PinConfig pin, GameEntity entity) => tapped.Add("take " + pin.PinType);
    }

    /// <summary>
    /// The fake answers these three members; its employees are the workers passed in, possibly
    /// none, and CouldAccept returns None.
    /// </summary>
    private static IWorkingPlaceAssignment Crew(params EmployeeDataProvider[] workers) => Fake.Of<IWorkingPlaceAssignment>(
        ("set_Owner", _ => null), ("CurrentAssignedEmployees", _ => workers), ("CouldAccept", _ => HasJobResultType.None));
}
