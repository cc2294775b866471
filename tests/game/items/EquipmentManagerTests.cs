/*
 * Tests how equipment wears, is averaged in the warehouse, held by villagers and counted by tasks.
 * The constructor builds the equipment, tools and clothing managers around one Stock, whose
 * catalogue is extended by Gear. Tests then either move pieces into the warehouse or use Carry to
 * fill a villager's slots and wrap them in an EmployeeInventoryModule. Interfaces outside the
 * subject are replaced by fakes that answer only the named members.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Core;
using Tuppets.Progress;
using Tuppets.Tests;
using Tuppets.Tutorial;
using Tuppets.Ui;
using Tuppets.Villagers;

namespace Tuppets.Items.Tests;

public sealed class EquipmentManagerTests : IDisposable
{
    /// <summary>
    /// The marble axe gives its durability as text and its activity as a single string, and has no
    /// skin, so reading must accept these forms as well.
    /// </summary>
    private const string Gear = """
        {"_id":"product_stone_axe","categories":["Tool"],"skin":"axe","product_value":41,"durability":100,"activity_types":["lumbering"],"work_bonus":0},
        {"_id":"product_marble_axe","categories":["Tool"],"durability":"200","activity_types":"lumbering","work_bonus":0},
        {"_id":"stick","categories":["Tool"],"durability":100,"activity_types":["none"],"work_bonus":0},
        {"_id":"oats","categories":["Tool","AnimalFood"],"durability":100,"activity_types":["feeding"],"work_bonus":0},
        {"_id":"boots","categories":["Clothing"],"durability":100,"clothing":[{"type":"shoe","material":"Fur","variant":"shoe_x","dye_id":null,"original_product_id":null}]}
        """;

    private readonly Stock _stock;
    private readonly VOEmployee _villager;
    private EquipmentManager _manager = null!;
    /// <summary>
    /// Caught from the fake task factory when the manager registers its handler, so that a test can
    /// create a task directly.
    /// </summary>
    private CreateTaskHandler _createTask = null!;

    public EquipmentManagerTests()
    {
        // The managers need the stock's ProductManager, so they are built in this callback, which
        // also fills the two fields declared as null!.
        _stock = new Stock(products =>
        {
            var bus = ServiceLocator.Get<IMessageBus>();
            var tasks = Fake.Of<ITaskFactory>(("AddTaskCreationHandler", handler => _createTask = (CreateTaskHandler)handler[1]!));
            _manager = new EquipmentManager(products, bus, tasks, Fake.Silent<ISoundManager>());
            _ = new ToolsManager(bus, products, _manager, Fake.Silent<ITutorialManager>());
            _ = new ClothingManager(bus, products, _manager);
        }, Gear);
        _villager = new VOEmployee { Inventory = VOEmployeeInventory.CreateStandard() };
    }

    public void Dispose() => _stock.Dispose();

    [Fact]
    public void The_stock_keeps_the_average_of_what_comes_in()
    {
        const string Axe = "product_stone_axe";
        _manager.MoveToWarehouse(null, Piece(Axe, 50));
        // A piece with no durability left is not taken in; counting it would lower both the
        // average and the number.
        _manager.MoveToWarehouse(null, Piece(Axe, 0));
        _manager.MoveToWarehouse(null, Piece(Axe, 50));
        _manager.MoveToWarehouse(null, Piece(Axe, 50));
        // Pieces added by count alone arrive at full durability: (3 * 50 + 2 * 100) / 5 = 70.
        // Taking one away leaves the average as it is.
        _stock[Axe] += 2;
        _stock[Axe] -= 1;
        Assert.Equal((4, 70f), (_stock[Axe], _manager.GetWarehouseEquipment(Axe)!.Durability));
        // (4 * 70 + 40) / 5 = 64.
        _manager.MoveToWarehouse(null, Piece(Axe, 40));
        Assert.Equal((5, 64f), (_stock[Axe], _manager.GetWarehouseEquipment(Axe)!.Durability));

        // The player's record comes again.
        var entry = new VOUserProduct { ProductId = Axe, Count = 1 };
        entry.ExtensionInfoToken["durability"] = new JValue(10);
        var session = _stock.Park.Session;
        session.Player.Warehouse = new WarehouseData { Products = [entry] };
        session.Bus.Publish(new App.UserDataReceivedMessage(this, session.Player));
        session.Bus.Publish(new App.UserDataReceivedMessage(this, session.Player));
        // The warehouse equipment must be the object attached to the new entry; holding on to the
        // earlier one would keep a stale average.
        Assert.Same(entry.GetExtensionData<IEquipment>(), _manager.GetWarehouseEquipment(Axe));
    }

    /// <summary>
    /// The numbers stand for axe, stick, oats and boots. The axe wears only when lumbering, while
    /// the stick, whose activity is "none", and the boots wear at any job. Oats lose one unit per
    /// feeding instead of the 30 of worked time.
    /// </summary>
    [Theory]
    [InlineData("lumbering", "70 70 100 70")]
    [InlineData("feeding", "100 70 99 70")]
    [InlineData("none", "100 70 100 70")]
    public void Tools_wear_where_they_are_used_clothes_everywhere_and_feed_by_the_portion(string activity, string left)
    {
        var pockets = Carry("product_stone_axe", "stick", "oats", "boots");
        var job = Fake.Of<IWorkingPlaceTemplate>(("ActivityTypes", _ => new List<ActivityType> { activity }));
        pockets.UpdateInventoryForWorkTime(Fake.Of<IWorkingPlace>(("WorkingPlaceTemplate", _ => job), ("GetDurabilityLoss", time => time[0]), ("GetDurabilityLossUnits", _ => 1f)), 30);
        Assert.Equal(left, string.Join(' ', _villager.GetEquipment().Select(piece => piece.Durability)));
    }

    [Fact]
    public void The_first_tool_of_a_type_is_held()
    {
        var pockets = Carry("stick", "product_marble_axe", "product_stone_axe");
        // Slots are searched in order and the stick is passed over. With no match the answer is
        // the type behind "product_".
        Assert.Equal(("product_marble_axe", "product_hinge"), (pockets.GetAssetForEquipmentType("axe"), pockets.GetAssetForEquipmentType("hinge")));
        // "none" alone selects nothing, but beside a real activity it lets the stick join the two
        // axes.
        Assert.Empty(_manager.GetEquipmentForActivityTypes(["none"]));
        Assert.Equal(3, _manager.GetEquipmentForActivityTypes(["none", "lumbering"]).Count());
    }

    [Fact]
    public void A_tool_is_introduced_when_the_first_is_made()
    {
        // The second axe, the clothing and the plain product must not add a popup.
        foreach (var product in new[] { "product_stone_axe", "product_stone_axe", "boots", "wood" })
            _stock.Counts.IncrementStat(product + StatisticTypes.TYPE_PRODUCE, 1);
        Assert.Equal("Products/axe", ((Ui.StandardNotificationData)Assert.Single(_stock.Popups).Data).Icon);
    }

    [Fact]
    public void The_task_to_equip_counts_villagers_not_pieces()
    {
        // EquipProgress is given only a product id, so the villagers have to come from the
        // registered services. The second one has no inventory and must not disturb the count.
        _stock.Park.Session.Services.RegisterInstance(null, Fake.Of<IEmployeeManager>(("GetEmployees", _ => new IEmployee[] { _villager, new VOEmployee() })));
        Carry("stick", "stick");
        Assert.IsType<CountingTask>(_createTask(new() { ["product_id"] = "stick", ["amount"] = "2" }, 0, true));
        Assert.Equal((1f, 0f), (new EquipProgress("stick").CalcProgress(), new EquipProgress("oats").CalcProgress()));
    }

    private VOEquipment Piece(string id, float durability) => new() { EquipmentId = id, Template = _manager.GetTemplate(id), Durability = durability };

    private EmployeeInventoryModule Carry(params string[] products)
    {
        // Zip stops at the shorter side, so products beyond the number of slots would be dropped
        // silently.
        foreach (var (slot, product) in _villager.Inventory!.Slots.Zip(products))
            slot.Equipment = Piece(product, 100);
        return new EmployeeInventoryModule(_villager.Inventory, _manager) { Owner = new GameEntity() };
    }
}
