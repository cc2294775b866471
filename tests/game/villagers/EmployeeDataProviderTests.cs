/*
 * Checks how a villager's EmployeeDataProvider handles taps, work and dropped equipment. The
 * constructor subscribes to the bus before the villagers arrive, and the fake working place writes
 * into the same list _events, so the order of messages and calls on the place can be compared.
 * Faked interfaces stand for places, products and the equipment manager; their handlers go through
 * Note when they only have to record something.
 */
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Tests;
using Tuppets.View;

namespace Tuppets.Villagers.Tests;

public sealed class EmployeeDataProviderTests : IDisposable
{
    private readonly Tribe _tribe = new();
    private readonly List<string> _events = [];

    public EmployeeDataProviderTests()
    {
        var bus = _tribe.Session.Bus;
        _ = bus.Subscribe<EmployeeSelectedMessage>(message => _events.Add("+" + message.Employee.Id));
        _ = bus.Subscribe<EmployeeDeselectedMessage>(message => _events.Add("-" + message.Employee.Id));
        _ = bus.Subscribe<UnassignEmployeeMessage>(message => _events.Add("free " + message.Employee.Id));
        _tribe.Arrive(Tribe.Woman("a"), Tribe.Man("b"));
    }

    public void Dispose() => _tribe.Dispose();

    /// <summary>
    /// CurrentSelected is static, so it is shared by all providers. Selecting b first deselects a,
    /// and tapping the selected villager again deselects it and leaves nobody selected.
    /// </summary>
    [Fact]
    public void One_villager_is_selected_at_a_time()
    {
        var (a, b) = (_tribe.Of("a"), _tribe.Of("b"));
        Assert.False(a.EntityClicked(false));
        Assert.True(a.EntityClicked(true));
        Assert.Same(a, EmployeeDataProvider.CurrentSelected);
        b.EntityClicked(true);
        Assert.Same(b, EmployeeDataProvider.CurrentSelected);
        b.EntityClicked(true);
        Assert.Null(EmployeeDataProvider.CurrentSelected);
        Assert.Equal("+a -b +b -b", string.Join(' ', _events));
    }

    /// <summary>
    /// Work began 100 seconds ago. If it was complete 30 seconds ago, only 70 count; if it ends in
    /// 30 seconds or has no end, the full 100 count. The tolerance of 1 allows for the running
    /// clock.
    /// </summary>
    [Theory]
    [InlineData(-30, 70)]
    [InlineData(30, 100)]
    [InlineData(null, 100)]
    public void Work_counts_until_it_is_done(int? done, float expected)
    {
        var villager = _tribe.Of("a");
        villager.Assign(Place(done));
        villager.Employee.AssignedTime = EpochTime.FromDelta(-100);
        Assert.True(villager.IsWorking && villager.Employee.IsWorking);
        var times = _tribe.Manager.UnassignAll([villager]);
        Assert.Equal(expected, Assert.Single(times).WorkTime, 1f);
        Assert.Equal((false, null, true), (villager.IsWorking, villager.Employee.WorkingPlaceId, villager.Employee.workingPlaceType == WorkingPlaceType.NONE));
        // The place lets the villager go before the message is published, so a listener finds the
        // place already left.
        Assert.Equal("join a, leave a, free a", string.Join(", ", _events));
        // Nothing is assigned any more, so no time is counted a second time.
        Assert.Equal(0, villager.Unassign());
    }

    [Fact]
    public void A_tap_on_a_worker_goes_to_the_place_of_work()
    {
        _tribe.Of("a").Assign(Place(60));
        // Drops the "join a" entry. After that only "tap" may appear: the place's owner gets the
        // tap, and the missing "+a" shows that the worker was not selected.
        _events.Clear();
        Assert.True(_tribe.Of("a").EntityClicked(true));
        Assert.Equal(["tap"], _events);
    }

    [Fact]
    public void Things_go_where_there_is_room_for_them()
    {
        var villager = new VOEmployee { id = "c", Inventory = VOEmployeeInventory.CreateStandard() };
        var slots = villager.Inventory.Slots;
        var equipped = new List<int>();
        // The fake only notes the index of the slot and does not fill it, which is why the test
        // puts the axe into slot 0 itself further down.
        var manager = Fake.Of<IEquipmentManager>(("AssignEquipmentToSlot", slot => Note(() => equipped.Add(slots.IndexOf((VOEmployeeInventorySlot)slot[0]!)))));
        var owner = new GameEntity();
        using var provider = new EmployeeDataProvider(owner, _tribe.Session.Bus, villager, manager);
        // HandleDrop accepts any object, and something that is no product must pass without an
        // assignment.
        provider.HandleDrop("soup");
        provider.HandleDrop(Product("axe", ProductCategory.Tool));
        provider.HandleDrop(Product("hat", ProductCategory.Clothing));
        slots[0].Equipment = new VOEquipment { EquipmentId = "axe", Durability = 3 };
        provider.HandleDrop(Product("axe", ProductCategory.Tool));
        slots[0].Equipment!.Durability = 0;
        provider.HandleDrop(Product("axe", ProductCategory.Tool));
        provider.HandleDrop(Product("bow", ProductCategory.Weapon));
        // Indexes in the order of assignment: the tool goes to slot 0 and the clothing to slot 4.
        // Of the three drops made after slot 0 was filled, only one leads to an assignment.
        Assert.Equal([0, 4, 0], equipped);
    }

    private static IUserProduct Product(string id, ProductCategory category) => Fake.Of<IUserProduct>(
        ("GetExtensionData", _ => new VOEquipment { EquipmentId = id, Durability = 5 }),
        ("ProductTemplate", _ => Fake.Of<IProductTemplate>(("Categories", _ => new List<ProductCategory> { category }))));

    private IWorkingPlaceAssignment Place(int? secondsLeft)
    {
        // A null gives a place without a completion time, where work has no end.
        var data = Fake.Of<IWorkingPlaceData>(("CompletionTime", _ => secondsLeft is { } seconds ? EpochTime.FromDelta(seconds) : null));
        var place = Fake.Of<IWorkingPlace>(("WorkingPlaceData", _ => data), ("WorkingPlaceTemplate", _ => null), ("GetExperienceGain", _ => 0f), ("ResetStateEffect", _ => null));
        var entity = new GameEntity();
        entity.AddModule(Fake.Of<IEntityClickedModule>(("EntityClicked", _ => Note(() => _events.Add("tap")))));
        return Fake.Of<IWorkingPlaceAssignment>(
            ("Owner", _ => entity), ("WorkingPlace", _ => place), ("WorkingPlaceId", _ => "s1"), ("WorkingPlaceType", _ => WorkingPlaceType.FIELD),
            ("RegisterEmployee", villager => Note(() => _events.Add("join " + ((EmployeeDataProvider)villager[0]!).Id))),
            ("DeregisterEmployee", villager => Note(() => _events.Add("leave " + ((EmployeeDataProvider)villager[0]!).Id))));
    }

    /// <summary>
    /// Turns an action into a handler that returns a value, as the fakes need. The returned true
    /// also serves as the answer of EntityClicked, which the tap test asserts.
    /// </summary>
    private static object Note(Action action)
    {
        action();
        return true;
    }
}
