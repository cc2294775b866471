using Newtonsoft.Json.Linq;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Progress;
using Tuppets.Villagers;
using static Tuppets.Park.PathNetwork.PathGroups;

namespace Tuppets.Tests.Play;

public sealed class ParkTests : IDisposable
{
    private readonly Village _village = new();

    public void Dispose() => _village.Dispose();

    [Fact]
    public void A_new_players_park_stands_complete_and_time_passes_in_it()
    {
        _village.Enter();
        var park = _village.Parks.Own.ParkManager.ParkData!;
        var records = park.GetAllObjectsPackageWise().SelectMany(package => package).ToArray();
        var entities = _village.Parks.Own.EntityManager.GetEntities().ToArray();
        var objects = entities.Where(entity => entity.HasModule<ParkObjectDataProvider>()).ToArray();
        Assert.True(records.Length > 30);
        Assert.Equal(records, objects.Select(entity => entity.GetModule<ParkObjectDataProvider>()!.Data));
        Assert.Equal(park.Employees, entities.Select(entity => entity.GetModule<EmployeeDataProvider>()?.Data).OfType<VOEmployee>());
        Assert.All(entities, entity => Assert.NotNull(entity.GetModule<GameObjectDefinition>()));

        var paths = _village.Parks.Own.PathNetwork;
        GameEntity Building(string id) => objects.Single(entity => entity.Renderer.SpriteName == "buildings." + id);
        Assert.True(Building("building_campfire").HasModule<GatheringPlaceModule>());
        Assert.True(paths.IsBlocked(Building("building_watch_tower").Spatial.OccupiedCells, AllDudes));
        Assert.False(paths.IsBlocked(Building("building_cult_place").Spatial.OccupiedCells, AssignedDudes));
        Assert.True(paths.IsBlocked(Building("building_cult_place").Spatial.OccupiedCells, UnassignedDudes));
        Assert.All(entities.Where(entity => entity.HasModule<EmployeeDataProvider>()), villager => Assert.True(paths.IsCellFree(villager.Spatial.Cell, UnassignedDudes)));

        var ticks = _village.Heard<GameTickMessage>();
        _village.Play(3.1f);
        Assert.Equal(ticks + 1, _village.Heard<GameTickMessage>());
        _village.Play(60);
        Assert.Equal(2, _village.Heard<SimTickMessage>());
        Assert.Empty(_village.Faults);
    }

    [Fact]
    public void The_park_is_the_same_after_a_restart()
    {
        _village.Enter();
        var fire = _village.Parks.Own.EntityManager.GetEntities().Single(entity => entity.Renderer.SpriteName == "buildings.building_campfire");
        fire.Spatial.MoveTo(fire.Spatial.Cell.Translated(1, 0, 0));
        fire.GetModule<BuildingDataProvider>()!.CommitUpdate(false);
        var before = _village.Objects;
        var batches = ServiceLocator.Get<IBatchManager>();
        _village.Game.Until("the move is saved", () => batches is { BatchesPending: false, LazyBatch.IsEmpty: true });
        _village.Enter();
        Assert.Equal(before, _village.Objects);
        Assert.Empty(_village.Faults);
    }

    [Fact]
    public void Records_that_nobody_understands_cost_only_themselves()
    {
        var player = _village.Enter();
        var before = _village.Objects;
        _village.Enter(player: player, meanwhile: documents =>
        {
            documents.Documents.Add("buildings", "b1", new JObject { ["_id"] = "b1", ["building_id"] = "building_of_tomorrow", ["scale"] = 1 });
            documents.Documents.Add("decoration", "d1", new JObject { ["_id"] = new JObject(), ["scale"] = 1 });
            documents.Documents.Add("employees", "v1", new JObject { ["_id"] = "v1", ["gender"] = 7 });
            documents.Park["unlocked_extensions"] = new JArray("Level01", "Level99");
        });
        Assert.Equal(before, _village.Objects);
        Assert.Equal(4, _village.Faults.Count(fault => fault.StartsWith("[Park]Left out", StringComparison.Ordinal)));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(24)]
    [InlineData(24 * 30)]
    public void Game_and_server_agree_on_what_happened_while_the_player_was_away(int hours)
    {
        var player = _village.Enter();
        _village.Enter(player: player, meanwhile: documents =>
        {
            documents.Park["last_sim_update"] = (long)documents.Park["last_sim_update"]! - hours * 3600;
            documents.User["energy"] = 1;
            foreach (var supplier in documents.Documents.All("material_suppliers"))
                supplier["quarries_left"] = 0;
        });
        // The answer to the catch-up is on its way.
        _village.Play(2);
        var energy = ServiceLocator.Get<IEnergyProvider>().EnergyInfo.Energy;
        var left = _village.Parks.Own.ParkManager.ParkData!.MaterialSuppliers.ToDictionary(supplier => supplier.id.Value!, supplier => supplier.quarries_left);
        Assert.True(energy > 1);
        Assert.Contains(left.Values, quarries => quarries > 0);
        Assert.Equal(energy, _village.Ask(player, documents => (float)documents.User["energy"]!), 1f);
        Assert.Equal(left, _village.Ask(player, documents => documents.Documents.All("material_suppliers").ToDictionary(supplier => (string)supplier["_id"]!, supplier => (int)supplier["quarries_left"]!)));
        Assert.Equal(3, _village.Ask(player, documents => documents.Documents.All("employees").Count));

        // A short look at something else brings nothing.
        _village.Game.World.Time.DeviceOffset = TimeSpan.FromSeconds(20);
        ServiceLocator.Get<IMessageBus>().Publish(new GameResumedMessage(this));
        _village.Play(1);
        Assert.Equal(energy, ServiceLocator.Get<IEnergyProvider>().EnergyInfo.Energy, 0.01f);
        Assert.Empty(_village.Faults);
    }

    [Fact]
    public void The_player_visits_somebody_and_comes_home()
    {
        var friend = _village.Enter("two");
        var theirs = _village.Objects;
        _village.Enter();
        var own = _village.Objects;
        var bus = ServiceLocator.Get<IMessageBus>();
        List<string> done = [];
        bus.Publish(new SwitchToFriendParkMessage(this, friend, () => done.Add("there")));
        _village.Game.Until("the friend's park stands", () => _village.Heard<CompleteParkHandledMessage>() == 2);
        Assert.False(_village.Parks.IsOwn);
        Assert.Equal(theirs, _village.Objects);
        bus.Publish(new SwitchToOwnParkMessage(this, () => done.Add("back")));
        _village.Game.Until("the player is back", () => done.Count == 2);
        Assert.Equal(["there", "back"], done);
        Assert.Equal(own, _village.Objects);
        Assert.Empty(_village.Faults);
    }
}
