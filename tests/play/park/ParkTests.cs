/*
 * Checks the park as a whole: that records become entities, that time runs, and that the park
 * survives restarts, absences and visits. Objects describes the park on screen as sorted text, and
 * most tests take it before and after an event to compare the two. The game is not entered when it
 * is made, so a test can listen for messages from the beginning, and calls Enter where it needs a
 * running park first.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Progress;
using Tuppets.Villagers;
using static Tuppets.Park.PathNetwork.PathGroups;

namespace Tuppets.Tests.Play;

public sealed class ParkTests : IDisposable
{
    private readonly PlayedGame _game = new(new PlaySettings { Park = park => park.NoQuests() });

    /// <summary>Every object of the park on screen with its place, and every villager.</summary>
    private string[] Objects => [.. _game.Entities.Select(Describe).Order()];

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_new_players_park_stands_complete_and_time_passes_in_it()
    {
        // Listening has to begin before the game runs, or the first ticks would be missed and the
        // counts below wouldn't hold.
        var (gameTicks, simulationTicks) = (_game.Listen<GameTickMessage>(), _game.Listen<SimTickMessage>());
        _game.Until("time passes", () => simulationTicks.Count == 1);
        var park = _game.Parks.Own.ParkManager.ParkData!;
        var records = park.GetAllObjectsPackageWise().SelectMany(package => package).ToArray();
        var entities = _game.Parks.Own.EntityManager.GetEntities().ToArray();
        var objects = entities.Where(entity => entity.HasModule<ParkObjectDataProvider>()).ToArray();
        Assert.True(records.Length > 30);
        // The order counts here as well as the content: the entities must come in the order of the
        // records.
        Assert.Equal(records, objects.Select(entity => entity.GetModule<ParkObjectDataProvider>()!.Data));
        Assert.Equal(park.Employees, entities.Select(entity => entity.GetModule<EmployeeDataProvider>()?.Data).OfType<VOEmployee>());
        Assert.All(entities, entity => Assert.NotNull(entity.GetModule<GameObjectDefinition>()));

        var paths = _game.Parks.Own.PathNetwork;
        GameEntity Building(string id) => objects.Single(entity => entity.Renderer.SpriteName == "buildings." + id);
        Assert.True(Building("building_campfire").HasModule<GatheringPlaceModule>());
        Assert.True(paths.IsBlocked(Building("building_watch_tower").Spatial.OccupiedCells, AllDudes));
        // Those who are assigned can enter the cult place by at least one cell, while it is
        // blocked for the others.
        Assert.Contains(Building("building_cult_place").Spatial.OccupiedCells, cell => paths.IsCellFree(cell, AssignedDudes));
        Assert.True(paths.IsBlocked(Building("building_cult_place").Spatial.OccupiedCells, UnassignedDudes));
        Assert.All(entities.Where(entity => entity.HasModule<EmployeeDataProvider>()), villager => Assert.True(paths.IsCellFree(villager.Spatial.Cell, UnassignedDudes)));

        var ticks = gameTicks.Count;
        _game.Wait(3.1f);
        // In 3.1 seconds exactly one game tick may pass. The simulation is slower: its second tick
        // comes within the 60 seconds that follow.
        Assert.Equal(ticks + 1, gameTicks.Count);
        _game.Wait(60);
        Assert.Equal(2, simulationTicks.Count);
    }

    [Fact]
    public void The_park_is_the_same_after_a_restart()
    {
        _game.Enter();
        var fire = _game.Parks.Own.EntityManager.GetEntities().Single(entity => entity.Renderer.SpriteName == "buildings.building_campfire");
        fire.Spatial.MoveTo(fire.Spatial.Cell.Translated(1, 0, 0));
        // Moving the fire changes it in the game; the update has to be committed for the new place
        // to outlast the restart.
        fire.GetModule<BuildingDataProvider>()!.CommitUpdate(false);
        var before = Objects;
        _game.ComeBack();
        Assert.Equal(before, Objects);
    }

    [Fact]
    public void Records_that_nobody_understands_cost_only_themselves()
    {
        _game.Enter();
        // The faults have to be announced before they are logged.
        _game.Expect("[Park]Left out", "Scenes/Level99");
        var before = Objects;
        // Adds an unknown building, a decoration whose id is an object, a villager with a gender
        // of 7 and an unlocked extension called "Level99".
        _game.ComeBack(meanwhile: park =>
        {
            var documents = park.Player;
            documents.Documents.Add("buildings", "b1", new JObject { ["_id"] = "b1", ["building_id"] = "building_of_tomorrow", ["scale"] = 1 });
            documents.Documents.Add("decoration", "d1", new JObject { ["_id"] = new JObject(), ["scale"] = 1 });
            documents.Documents.Add("employees", "v1", new JObject { ["_id"] = "v1", ["gender"] = 7 });
            documents.Park["unlocked_extensions"] = new JArray("Level01", "Level99");
        });
        Assert.Equal(before, Objects);
        // The server has set the building aside; the others reach the game.
        Assert.Equal(3, _game.Faults.Count(fault => fault.StartsWith("[Park]Left out", StringComparison.Ordinal)));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(24)]
    [InlineData(24 * 30)]
    public void Game_and_server_agree_on_what_happened_while_the_player_was_away(int hours)
    {
        _game.Enter();
        // Energy is set to 1 and every supplier is emptied before the return, so whatever is found
        // above that was gained during the absence.
        _game.ComeBack(TimeSpan.FromHours(hours), park => park.Energy(1).Player.Documents.All("material_suppliers").ForEach(supplier => supplier["quarries_left"] = 0));
        var energy = ServiceLocator.Get<IEnergyProvider>().EnergyInfo.Energy;
        Assert.True(energy > 1);
        Assert.Contains(_game.Parks.Own.ParkManager.ParkData!.MaterialSuppliers, supplier => supplier.quarries_left > 0);
        Assert.Equal(3, _game.Villagers.Length);
        _game.AssertBothSidesAgree();

        // A short look at something else brings nothing.
        _game.LookAway(TimeSpan.FromSeconds(20));
        _game.Wait(1);
        // Energy may differ by no more than 0.01, so 20 seconds away must not count as an absence
        // that is paid for.
        Assert.Equal(energy, ServiceLocator.Get<IEnergyProvider>().EnergyInfo.Energy, 0.01f);
    }

    [Fact]
    public void The_player_visits_somebody_and_comes_home()
    {
        _game.Enter();
        var friend = _game.PlayerId;
        var theirs = Objects;
        // Another device makes another player, so the first one can be visited as a friend.
        _game.Device = "two";
        _game.ComeBack();
        // Listening starts after the own park has been loaded, so the first message counted is
        // that of the friend's park.
        var parks = _game.Listen<CompleteParkHandledMessage>();
        var own = Objects;
        var bus = ServiceLocator.Get<IMessageBus>();
        List<string> done = [];
        bus.Publish(new SwitchToFriendParkMessage(this, friend, () => done.Add("there")));
        _game.Until("the friend's park stands", () => parks.Count == 1);
        Assert.False(_game.Parks.IsOwn);
        Assert.Equal(theirs, Objects);
        bus.Publish(new SwitchToOwnParkMessage(this, () => done.Add("back")));
        // Both callbacks add to the same list, so two entries mean that the way back is finished,
        // and their order can be checked.
        _game.Until("the player is back", () => done.Count == 2);
        Assert.Equal(["there", "back"], done);
        Assert.Equal(own, Objects);
    }

    /// <summary>
    /// Entities without park data, such as villagers, are described by their sprite alone. They
    /// walk about, so with their cells two descriptions of the same park would differ.
    /// </summary>
    private static string Describe(GameEntity entity) => entity.GetModule<ParkObjectDataProvider>() is { } data
        ? $"{entity.Renderer.SpriteName} {data.Id} {entity.Spatial.Cell} {data.Data.Rotation}"
        : entity.Renderer.SpriteName;
}
