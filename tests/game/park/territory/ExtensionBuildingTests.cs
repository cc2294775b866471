/*
 * Checks the gate building that stands for a locked extension: charging it with energy, showing
 * its price, and the tasks and fog that react when ground opens. The constructor puts a real
 * ExtensionManager on the session's bus, gives it two adjoining extensions and answers its
 * request, then hands Level01 to the player, which leaves Level02 locked. Tests place a gate for
 * Level02 with Build and call it directly. Bus messages become short words in _events, so a test
 * compares both what was published and in which order.
 */
using Engine;
using Tuppets.Core;
using Tuppets.Items.Tests;
using Tuppets.Progress;
using Tuppets.Tests;
using Tuppets.Tutorial;
using Tuppets.View;

namespace Tuppets.Park.Tests;

public sealed class ExtensionBuildingTests : IDisposable
{
    private readonly Stock _stock = new();
    private readonly ExtensionManager _territory;
    private readonly Tasks _tasks = new();
    /// <summary>
    /// Holds the words in publishing order. Tests compare the whole list, so a further message of a
    /// subscribed kind makes them fail.
    /// </summary>
    private readonly List<string> _events = [];

    public ExtensionBuildingTests()
    {
        var session = Park.Session;
        // The fake factory goes in here so that the manager's own task handlers land in it; Make
        // later calls them by type.
        _territory = new ExtensionManager(session.Bus, new ExtensionService(session.Gateway), _stock.Products, _tasks);
        // Registered before a gate is built, so that code which looks the manager up in the
        // session's services finds this one.
        session.Services.RegisterInstance<IExtensionManager>(null, _territory);
        // Level01 covers x 100 to 109 and y 100 to 111, which is 120 cells. Level02 starts right
        // beside it with x 110 to 129 and y 100 to 102, which is 60 cells, and the two share none.
        _territory.Load(new XmlGraphSerializerFactory().CreateSerializer("extensions", """
            <extensions>
              <extension id="Level01"><rect x="100" y="100" width="10" height="12"/></extension>
              <extension id="Level02"><rect x="110" y="100" width="20" height="3"/></extension>
            </extensions>
            """));
        _territory.Initialize();
        // Answers the request that Initialize sent. The prices used below come from here: Level02
        // takes level 2, 15 energy, and three wood plus one idol, so four pieces in total.
        session.Answer("""
            {"result":[{"_id":"Level01","evo_level":1},{"_id":"Level02","evo_level":2,"energy_cost":15,"cost":[{"product_id":"wood","quantity":3},{"product_id":"idol","quantity":1}]}]}
            """);
        // Just enough for Level02; a test that needs a tribe too young lowers it again.
        session.Player.EvoLevel = 2;
        Own("Level01");
        // Subscribing after the set-up keeps whatever the loading published out of the recorded
        // events.
        _ = session.Bus.Subscribe<ShowIngameInfoMessage>(m => _events.Add(m.MakeVisible ? "price" : "hidden price"));
        _ = session.Bus.Subscribe<HideIngameInfoMessage>(_ => _events.Add("no price"));
        _ = session.Bus.Subscribe<ShowScrollingMessageMessage>(m => _events.Add(m.State.Text));
        _ = session.Bus.Subscribe<EnergyModeInvalidTargetMessage>(_ => _events.Add("needs energy"));
        _ = session.Bus.Subscribe<BuildingChargedMessage>(_ => _events.Add("charged"));
    }

    private OwnPark Park => _stock.Park;

    public void Dispose() => _stock.Dispose();

    [Theory]
    [InlineData("building_shrine", true)]
    [InlineData("building_watch_tower", false)]
    public void It_is_charged_once_and_then_asks_its_price(string building, bool showsCharge)
    {
        var (entity, gate) = Build(building);
        // An uncharged gate answers false to both kinds of click. Together the two leave one
        // scrolling message and one call for energy, in that order.
        Assert.False(gate.EntityClicked(false));
        Assert.False(gate.EntityClicked(true));
        Assert.Equal(["<extension_use_mana_scrolling_message>", "needs energy"], _events);

        _events.Clear();
        Assert.Equal((UseEnergyAllowance.Allowed, 15f), (gate.MayUseEnergy, gate.EnergyNeeded));
        // The gate is told directly that energy was used, so no user manager and no energy balance
        // take part here.
        gate.EnergyUsed(20, 15);
        // A charged gate takes no more energy. The shrine shows its charge at once, while the
        // watch tower's state is still empty here and reads "charged" only by the end of the test.
        Assert.Equal((UseEnergyAllowance.DefaultNotAllowed, showsCharge ? "charged" : ""), (gate.MayUseEnergy, entity.Renderer.State));
        Assert.True(gate.EntityClicked(true));
        gate.PlayExtensionAnimation();
        Assert.Equal(["charged", "price", "price", "no price"], _events);
        Assert.Equal("charged", entity.Renderer.State);
        // The id b1 is that of the record made in Build, which is how the server learns which
        // building was charged.
        Assert.Contains("""{"command_name":"chargeBuildingWithEnergy","building_instance_id":"b1"}""", Park.SendBatch());
    }

    [Fact]
    public void A_young_tribe_has_to_grow_first()
    {
        Park.Session.Player.EvoLevel = 1;
        var (_, gate) = Build("building_shrine");
        // The level is checked ahead of the energy: a popup appears, but neither the scrolling
        // message nor the call for energy is published.
        Assert.False(gate.EntityClicked(true));
        Assert.Equal("<popup_higher_evo_level_required_title>", _stock.Popups.Single().Data.Title);
        Assert.Equal(UseEnergyAllowance.HigherEvoRequired, gate.MayUseEnergy);
        Assert.Empty(_events);
    }

    [Fact]
    public void Energy_is_spent_only_when_there_is_enough()
    {
        var (entity, gate) = Build("building_shrine");
        var user = new App.UserManager(Park.Session.Bus, new App.UserService(Park.Session.Gateway), Fake.Silent<Ui.ISettingsManager>(), Fake.Silent<IEvoLevelManager>());
        entity.AddModule(new UseEnergyModule(user, gate, Park.Session.Bus, Park.Session.StartUp));
        var spell = entity.GetModule<UseEnergyModule>()!;
        // More is for sale only where it would do.
        foreach (var (most, button) in new[] { (14, "alert_button_ok"), (100, "alert_button_buy_energy") })
        {
            user.UpdateEnergy(new EnergyInfo { Energy = 14, MaxEnergy = most });
            Assert.False(spell.EntityClicked());
            // Popups pile up over the two passes, so the newest is read from the end.
            Assert.Equal("<not_enough_energy_popup_title>", _stock.Popups[^1].Data.Title);
            Assert.Equal($"<{button}>", _stock.Popups[^1].Buttons.Single().Label);
        }
        // The first click takes 15 of the 20 and charges the gate; the second returns false and
        // leaves the remaining 5 alone.
        user.SetEnergy(20);
        Assert.True(spell.EntityClicked());
        Assert.False(spell.EntityClicked());
        Assert.Equal((5f, true), (user.EnergyInfo.Energy, gate.Data.charged));
        Assert.Equal(["-15 Mana", "charged", "price"], _events);
    }

    [Fact]
    public void The_price_tells_what_is_still_missing()
    {
        var (entity, gate) = Build("building_shrine");
        // Set by hand to skip the energy step, as only the price matters here.
        gate.Data.charged = true;
        var panel = new SceneObject("panel").Add<ExtensionIngameInfo>();
        (panel.Entity, panel.TimeLabel) = (entity, new SceneObject("time").Add<Label>());
        (panel.BuyButton, panel.FinishButton) = (new SceneObject("buy"), new SceneObject("finish"));
        panel.Init();
        // Of the eight wood only the three asked for count, so the label reads 3/4 with the idol
        // missing.
        _stock.Products.AddProduct(_stock.Products.GetTemplate("wood"), 8);
        // Nobody sells idols.
        Assert.Equal(("3/4", false, false), (panel.TimeLabel!.Text, panel.BuyButton!.ActiveSelf, panel.FinishButton!.ActiveSelf));
        // The label follows the stock without a second Init. With 4/4 both buttons appear and the
        // panel is forced to show.
        _stock.Products.AddProduct(_stock.Products.GetTemplate("idol"), 1);
        Assert.Equal(("4/4", true, true, true), (panel.TimeLabel.Text, panel.BuyButton.ActiveSelf, panel.FinishButton.ActiveSelf, panel.ForceShow));
        panel.FinishConstruction();
        // The price has been taken from the stock: 8 - 3 wood leaves 5, and 1 - 1 idol leaves 0.
        Assert.Equal((5, 0), (_stock["wood"], _stock["idol"]));
    }

    [Fact]
    public void Tasks_follow_the_way_to_new_ground()
    {
        var (_, gate) = Build("building_shrine");
        Park.ParkData.Buildings.Add(gate.Data);
        var charge = _tasks.Make("charge", new() { ["object_id"] = "building_shrine", ["amount"] = "1" });
        var extend = _tasks.Make("extend", new() { ["extension_id"] = "Level02", ["amount"] = "1" });
        var focused = 0;
        _ = Park.Session.Bus.Subscribe<FocusMessage>(_ => focused++);
        charge.DoAction();
        extend.DoAction();
        gate.EnergyUsed(20, 15);
        charge.DoAction();
        // Three DoAction calls gave two focus messages; the third call came after the charge task
        // was finished.
        Assert.Equal((true, false, 2), (charge.IsFinished, extend.IsFinished, focused));
        // The data changes before the message goes out, so a handler that reads the park already
        // finds Level02 in it.
        Park.ParkData.UnlockedExtensions.Add("Level02");
        Park.Session.Bus.Publish(new ParkExtendedMessage(this, Park.ParkData, "Level02"));
        Assert.True(extend.IsFinished);
    }

    [Fact]
    public void Mist_lies_on_all_that_is_locked()
    {
        // The updater has to exist before the message, or nobody would draw the texture.
        var fog = new SceneObject("land").Add<FogTextureUpdater>();
        Park.Session.Bus.Publish(new CompleteParkHandledMessage(this));
        Assert.Equal(10 * 12, CountOpen());
        Own("Level01", "Level02");
        Park.Session.Bus.Publish(new ParkExtendedMessage(this, Park.ParkData, "Level02"));
        Assert.Equal((10 * 12) + (20 * 3), CountOpen());
        // One pixel stands for one cell. (129, 102) is the last cell of Level02, as 110 + 20 - 1 =
        // 129 and 100 + 3 - 1 = 102; one row further the fog begins.
        Assert.Equal((Color.Black, Color.White), (fog.Texture.GetPixel(129, 102), fog.Texture.GetPixel(129, 103)));

        int CountOpen() => fog.Texture.GetPixels().Count(point => point == Color.Black);
    }

    /// <summary>
    /// Replaces the list of unlocked extensions instead of adding to it, then hands the park to the
    /// manager again so that it takes the new list in.
    /// </summary>
    private void Own(params string[] extensions)
    {
        Park.ParkData.UnlockedExtensions = [.. extensions];
        _territory.SetPark(Park.ParkData);
    }

    private (GameEntity Entity, ExtensionBuildingDataProvider Gate) Build(string building)
    {
        // Both modules get this one record, and it names Level02, the extension that is still
        // locked.
        var record = new VOBuilding { id = "b1", building_id = building, extension_id = "Level02" };
        var entity = Park.Add(entity =>
        {
            entity.AddModule(new BuildingDataProvider(entity, new VOBuildingTemplate { id = building }, record));
            entity.AddModule(new ExtensionBuildingDataProvider(entity, "Level02", record, Park));
        });
        return (entity, entity.GetModule<ExtensionBuildingDataProvider>()!);
    }

    /// <summary>
    /// Keeps the handlers registered with it and lets a test create a task by type. The members
    /// that throw make a test fail if the manager should start to create tasks or add statistics
    /// itself.
    /// </summary>
    private sealed class Tasks : ITaskFactory
    {
        private readonly Dictionary<string, CreateTaskHandler> _handlers = [];

        public void AddTaskCreationHandler(string task, CreateTaskHandler handler) => _handlers.Add(task, handler);

        public ITask Make(string type, Dictionary<string, string> taskParams)
        {
            // A type without a handler throws here. The parameters are set before Initialize, so
            // the task can read them while it starts.
            var task = _handlers[type](taskParams, 5, true);
            task.TaskParams = taskParams;
            task.Initialize(false);
            return task;
        }

        public void AddTaskStat(ITaskStat stat) => throw new NotSupportedException();

        public ITask CreateTask(string taskType, Dictionary<string, string> taskParams, float startCount, bool active) => throw new NotSupportedException();

        public ITask CreateFinishedTask(string taskType, Dictionary<string, string> taskParams) => throw new NotSupportedException();
    }
}
