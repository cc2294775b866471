/*
 * Tests what a tap, a long press or a touch of two fingers does to entities and ground, and when
 * it must do nothing. Input goes through HandPark as pixels; the outcome is read from published
 * messages and from a shared log. The small modules at the end write to that log and give a fixed
 * answer, which shows who was asked, in which order, and where the asking stopped. Recorder does
 * the same for an input mode.
 */
using System.Numerics;
using Tuppets.Agents;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.Tests;
using Tuppets.Tutorial;
using Tuppets.Villagers;

namespace Tuppets.View.Tests;

public sealed class ParkTapTests : IDisposable
{
    private readonly HandPark _park = new();
    private readonly List<string> _log = [];

    public void Dispose() => _park.Dispose();

    [Fact]
    public void A_tap_asks_the_modules_in_their_order_and_opens_the_menu_of_the_one_that_answers()
    {
        var menus = _park.Listen<ShowContextMenuMessage>();
        var selected = _park.Listen<GameEntitySelectedMessage>();
        var house = _park.Add(98, 98, 4, 4, new Tapped("deaf", _log, false), new Tapped("menu", _log, true), new Tapped("late", _log, true));
        _park.Tap(_park.PixelOf(100, 101));
        // "late" is missing because the asking ends with the first module that answers true.
        // "True" tells the module that this is the player's own park.
        Assert.Equal(["deaf True", "menu True"], _log);
        Assert.Equal((house, typeof(Tapped)), (menus.Single().Entity, menus[0].ContextMenu));
        Assert.Same(house, selected.Single().GameEntity);

        // With another instance as the current one, the same tap reaches the modules with ownPark
        // false.
        _park.Own.Current = new Instance(_park.Own.Own.EntityManager, _park.Own, _park.Own.Own.PathNetwork, false);
        _park.Tap(_park.PixelOf(100, 101));
        Assert.Equal("menu False", _log[^1]);
    }

    [Fact]
    public void What_is_seen_is_what_is_tapped()
    {
        var selected = _park.Listen<GameEntitySelectedMessage>();
        // The two stand one behind the other as the camera sees them: the higher y is nearer to
        // it.
        var back = _park.Add(100, 99);
        var front = _park.Add(100, 100);
        // The upper side of the one in front hides the foot of the one behind it.
        _park.Tap(_park.PixelOf(new Vector3(100.5f, 1, -100.1f)));
        _park.Tap(_park.PixelOf(new Vector3(100.5f, 1, -99.5f)));
        // Just beside something slender the finger still means it; farther away it means the ground.
        _park.Tap(_park.PixelOf(new Vector3(101, 0.5f, -101)) + new Vector2(6, 0));
        _park.Tap(_park.PixelOf(103, 100));
        Assert.Equal([front, back, front], selected.Select(message => message.GameEntity));
    }

    [Fact]
    public void Creatures_go_before_what_hides_them()
    {
        var selected = _park.Listen<GameEntitySelectedMessage>();
        var hidden = _park.Add(100, 98, 1, 1, new AgentModule([]));
        _park.Add(99, 99, 3, 3);
        // The point lies low inside the creature's box, just behind the back of the 3 by 3 thing,
        // so the line of sight passes through that thing first.
        _park.Tap(_park.PixelOf(new Vector3(100.5f, 0.2f, -98.9f)));
        Assert.Same(hidden, selected.Single().GameEntity);
    }

    [Fact]
    public void A_long_press_counts_once_and_swallows_the_tap_that_ends_it()
    {
        var selected = _park.Listen<GameEntitySelectedMessage>();
        var pixel = _park.PixelOf(100, 100);
        _park.Add(100, 100, 1, 1, new Held("deaf", _log, false), new Held("held", _log, true), new Held("late", _log, true));
        _park.Press(pixel);
        // With the frame of the press this makes 11 frames, too few for a long press, so the lift
        // counts as a tap.
        _park.Step(10);
        _park.Lift();
        Assert.Equal((0, 1), (_log.Count, selected.Count));

        _park.Hold(pixel);
        Assert.Equal(["deaf", "held"], _log);
        // Holding on for another 30 frames must not ask the modules again, and the lift must not
        // select. The tap afterwards shows that only that one lift was swallowed.
        _park.Step(30);
        _park.Lift();
        Assert.Equal((2, 1), (_log.Count, selected.Count));
        _park.Tap(pixel);
        Assert.Equal(2, selected.Count);
    }

    [Fact]
    public void A_press_that_turns_into_a_drag_is_no_long_press()
    {
        var pixel = _park.PixelOf(100, 100);
        _park.Add(100, 100, 1, 1, new Held("held", _log, true));
        _park.Press(pixel);
        // 40 pixels are enough to make it a drag; the 30 frames that follow would otherwise be
        // long enough for a long press.
        _park.MoveTo(pixel + new Vector2(40, 0));
        _park.Step(30);
        _park.Lift();
        Assert.Empty(_log);
    }

    [Fact]
    public void The_tap_after_two_fingers_is_swallowed()
    {
        var selected = _park.Listen<GameEntitySelectedMessage>();
        var pixel = _park.PixelOf(100, 100);
        _park.Add(100, 100);
        void Touch(int finger, bool isDown)
        {
            // The second finger lands only 3 pixels beside the first, so it is the number of
            // fingers and not the distance that rules out a tap.
            _park.Fingers.SetFinger(finger, isDown, pixel + new Vector2(finger * 3, 0));
            _park.Step();
        }
        Touch(0, true);
        Touch(1, true);
        Touch(0, false);
        Touch(1, false);
        Assert.Empty(selected);
        // Two single taps follow, of which at least one must select. The test leaves open whether
        // the first one still falls to the swallowing.
        Touch(0, true);
        Touch(0, false);
        Touch(0, true);
        Touch(0, false);
        Assert.NotEmpty(selected);
    }

    [Theory]
    [InlineData("thing", true, false)]
    [InlineData("extension", true, true)]
    [InlineData("villager", false, true)]
    public void Beyond_the_open_ground_only_villagers_and_what_opens_it_can_be_selected(string kind, bool isTold, bool isSelected)
    {
        // With nothing unlocked, the cell at 100, 100 is beyond the open ground.
        _park.Own.Territory.Unlocked.Clear();
        var texts = _park.Listen<ShowScrollingMessageMessage>();
        var selected = _park.Listen<GameEntitySelectedMessage>();
        // The callback form of Add is needed because the villager's module takes the entity
        // itself.
        _park.Add(100, 100, 1, 1, entity =>
        {
            if (kind == "extension")
                entity.AddModule(new OpensGround());
            if (kind == "villager")
                entity.AddModule(new EmployeeDataProvider(entity, _park.Bus, new VOEmployee(), Fake.Silent<IEquipmentManager>()));
        });
        _park.Tap(_park.PixelOf(100, 100));
        // An ordinary thing brings the message alone, an extension brings the message and is
        // selected, and a villager is selected without a message.
        Assert.Equal((isTold, isSelected), (texts.Count == 1, selected.Count == 1));
    }

    [Theory]
    [InlineData("", "", "house hut man woman")]
    [InlineData("house", "", "house")]
    [InlineData("", "house", "hut man woman")]
    [InlineData("employees", "", "man woman")]
    [InlineData("employees_female", "", "woman")]
    [InlineData("house,employees_male", "house", "man")]
    public void The_tutorial_narrows_what_may_be_touched(string allowed, string forbidden, string expected)
    {
        var hints = _park.Listen<AnimateHintMessage>();
        // An empty string must yield no identifier at all, hence RemoveEmptyEntries; otherwise an
        // empty one would be published.
        foreach (var identifier in allowed.Split(',', StringSplitOptions.RemoveEmptyEntries))
            _park.Bus.Publish(new SetInteractableEntitiesMessage(this, identifier));
        foreach (var identifier in forbidden.Split(',', StringSplitOptions.RemoveEmptyEntries))
            _park.Bus.Publish(new UnSetInteractableEntitiesMessage(this, identifier));
        // These entities never enter the park, since the hand is asked about them directly. The
        // expected names stand in the order of this table.
        var things = new Dictionary<string, GameEntity>
        {
            ["house"] = Templated("house"),
            ["hut"] = Templated("hut"),
            ["man"] = Villager(Gender.Male),
            ["woman"] = Villager(Gender.Female),
        };
        Assert.Equal(expected, string.Join(' ', things.Where(thing => _park.Hand.MayInteractWithEntity(thing.Value)).Select(thing => thing.Key)));
        // Each refusal gives one hint: if only "man woman" may be touched, house and hut are
        // refused and two hints come.
        Assert.Equal(4 - expected.Split(' ').Length, hints.Count);

        // Clearing lifts both kinds of limit, so what was forbidden by name may be touched again
        // as well.
        _park.Bus.Publish(new ClearInteractableEntitiesMessage(this));
        Assert.All(things.Values, entity => Assert.True(_park.Hand.MayInteractWithEntity(entity)));
    }

    [Fact]
    public void Without_leave_nothing_happens_but_the_view_still_moves()
    {
        _park.Add(100, 100, 1, 1, new Tapped("tap", _log, true), new Held("held", _log, true));
        _park.Bus.Publish(new SetAllowedInputMessage(this, AllowedInput.None));
        var pixel = _park.PixelOf(100, 100);
        _park.Tap(pixel);
        // The finger stays down after this, which the next part of the test relies on.
        _park.Hold(pixel);
        Assert.Empty(_log);
        // A press that is still held when it becomes allowed counts at once.
        _park.Bus.Publish(new SetAllowedInputMessage(this, AllowedInput.Press));
        _park.Step();
        Assert.Equal(["held"], _log);
        var before = _park.View.Position;
        // The first move lets the drag begin, the second carries it on. The view must follow
        // although only Press is allowed.
        _park.MoveTo(pixel + new Vector2(20, 0));
        _park.MoveTo(pixel + new Vector2(90, 0));
        Assert.NotEqual(before, _park.View.Position);
    }

    [Fact]
    public void A_tap_on_the_ground_reaches_the_mode_and_closes_what_is_open()
    {
        var mode = new Recorder(_log);
        _park.Input.StartInputMode(mode);
        // Drops whatever the start of the mode may have logged, so that the list below holds the
        // tap alone.
        _log.Clear();
        var closed = _park.Listen<CloseWarehouseMessage>();
        var hidden = _park.Listen<HideContextMenuMessage>();
        _park.Tap(_park.PixelOf(97, 103));
        // The order matters to a mode: it hears of the press before it gets the current cell, and
        // of the release before the click.
        Assert.Equal(["down True [97:103:0]", "cell [97:103:0]", "down False [97:103:0]", "clicked [97:103:0]"], _log);
        Assert.Equal((1, 1), (closed.Count, hidden.Count));
        // The touch is kept in fractions of a cell; cutting them off gives the cell.
        Assert.Equal((97, 103), ((int)_park.Input.HandledTouchX, (int)_park.Input.HandledTouchY));
    }

    /// <summary>
    /// An entity with just the module that carries the template id, which is what "house" and "hut"
    /// are matched against.
    /// </summary>
    private static GameEntity Templated(string id)
    {
        var entity = new GameEntity();
        entity.AddModule(new ParkObjectDataProvider(entity, new VOParkObjectTemplate { id = id }, new VOBuilding(), GameEntityTypeDrask.BUILDINGS));
        return entity;
    }

    /// <summary>
    /// The gender decides between "employees_male" and "employees_female", while "employees" covers
    /// both. The module gets a bus of its own, apart from the park's.
    /// </summary>
    private static GameEntity Villager(Gender gender)
    {
        var entity = new GameEntity();
        entity.AddModule(new EmployeeDataProvider(entity, new MessageBus(), new VOEmployee { Gender = gender }, Fake.Silent<IEquipmentManager>()));
        return entity;
    }

    /// <summary>
    /// Since AvoidContextMenuWhenHandled is false, a tap that is answered still opens the menu. The
    /// class names itself as that menu, so a test can recognise it.
    /// </summary>
    private sealed class Tapped(string name, List<string> log, bool answers) : IEntityClickedModule
    {
        public bool AvoidContextMenuWhenHandled => false;

        public Type ContextMenu => typeof(Tapped);

        public bool EntityClicked(bool ownPark)
        {
            log.Add($"{name} {ownPark}");
            return answers;
        }
    }

    private sealed class Held(string name, List<string> log, bool answers) : IEntityHoldDownModule
    {
        public bool EntityHeldDown()
        {
            log.Add(name);
            return answers;
        }
    }

    /// <summary>
    /// Marks an entity as one that opens ground; there is no extension behind it.
    /// </summary>
    private sealed class OpensGround : IExtensionBuilding
    {
        public IParkExtension? Extension => null;

        public void PlayExtensionAnimation()
        {
        }
    }

    /// <summary>
    /// Logs what the input tells the mode. Start, Commit and Cancel stay silent, so they never show
    /// up in an expected list.
    /// </summary>
    private sealed class Recorder(List<string> log) : IInputMode
    {
        public bool ShouldScrollAtBorder => false;

        public void Start()
        {
        }

        public void Commit()
        {
        }

        public void Cancel()
        {
        }

        public void SetCurrentCell(Cell? cell) => log.Add($"cell {cell}");

        public void SetDown(bool down, Cell cell) => log.Add($"down {down} {cell}");

        public void OnClicked(Cell cell) => log.Add($"clicked {cell}");

        public void OnEntitySelected(GameEntity entity) => log.Add("selected");

        public void OnEntityHeldDown(GameEntity entity) => log.Add("held");

        public bool IsHotZone(Cell cell) => false;
    }
}
