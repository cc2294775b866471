/*
 * Checks how buildings in a test yard close and open ground for the path network, and how working
 * and gathering places hand out animation spots. The path tests build an object, change its state,
 * cell or existence, and read the result through Ways, which asks the network about one cell for
 * two groups. The spot tests add spots made by Spot to a building's module and ask it for a free
 * one. xUnit creates a new instance of the class for each test case, so no yard is shared between
 * cases.
 */
using Engine;
using Tuppets.Agents;
using Tuppets.Core;
using Tuppets.View;
using Tuppets.Villagers;
using static Tuppets.Park.PathNetwork.PathGroups;

namespace Tuppets.Park.Tests;

public sealed class PathModuleTests : IDisposable
{
    /// <summary>
    /// The cells are relative to the object's own cell: for a building at 10,10 this covers 10,10
    /// to 11,11.
    /// </summary>
    private const string Ground = """<occupation><rect x="0" y="0" width="2" height="2"/></occupation>""";

    private readonly Yard _yard = new();

    public void Dispose() => _yard.Dispose();

    [Fact]
    public void Ground_opens_while_an_object_is_in_the_air()
    {
        var hut = _yard.Build(new VOBuildingTemplate());
        hut.CurrentState = GameEntityState.Placing;
        // The first word stands for UnassignedDudes, the second for AssignedDudes.
        Assert.Equal("free free", Ways(10, 10));
        hut.Spatial.MoveTo(Cell.GetCell(20, 20, 0));
        // The ground closes where the hut is when it leaves the Placing state: two by two cells
        // from 20,20 reach 21,21, while the old place stays open.
        hut.CurrentState = GameEntityState.Default;
        Assert.Equal("free free | closed closed", Ways(10, 10) + " | " + Ways(21, 21));
        _yard.Park.Own.EntityManager.RemoveEntity(hut);
        Assert.Equal("free free", Ways(21, 21));
    }

    [Fact]
    public void An_object_that_only_hovers_opens_nothing_when_it_goes()
    {
        _yard.Build(new VOBuildingTemplate());
        var hovering = _yard.Build(new VOBuildingTemplate { id = "other" }, new VOBuilding { id = "b2", cell_x = 30, cell_y = 30, Scale = 1 });
        hovering.CurrentState = GameEntityState.Placing;
        hovering.Spatial.MoveTo(Cell.GetCell(10, 10, 0));
        // The hovering object lies over the cells of the first building but has closed nothing
        // there, so its removal must not open them.
        _yard.Park.Own.EntityManager.RemoveEntity(hovering);
        Assert.Equal("closed closed", Ways(10, 10));
    }

    [Fact]
    public void Closed_ground_follows_its_object_and_stays_closed_under_others()
    {
        var site = _yard.Build(new VOBuildingTemplate());
        var hut = _yard.Build(new VOBuildingTemplate { id = "other" }, new VOBuilding { id = "b2", cell_x = 30, cell_y = 30, Scale = 1 });
        // The hut now covers 11,11 to 12,12 and shares the cell 11,11 with the site, which covers
        // 10,10 to 11,11.
        hut.Spatial.MoveTo(Cell.GetCell(11, 11, 0));
        Assert.Equal("free free | closed closed", Ways(30, 30) + " | " + Ways(12, 12));
        // Simply opening the cells of whatever is removed would fail here: 11,11 must stay closed
        // because the hut still stands on it.
        _yard.Park.Own.EntityManager.RemoveEntity(site);
        Assert.Equal("free free | closed closed", Ways(10, 10) + " | " + Ways(11, 11));
    }

    [Fact]
    public void Workers_may_enter_their_cells_unless_the_layout_closes_some()
    {
        var workshop = new VOBuildingTemplate { building_type = BuildingType.PRODUCTION };
        // The valid cell 1,0 of a building at 10,10 is 11,10, which opens to workers and stays
        // closed to strollers.
        _yard.Build(workshop, inner: Ground + """<validCells><cell x="1" y="0"/></validCells>""");
        Assert.Equal("closed closed | closed free", Ways(10, 10) + " | " + Ways(11, 10));

        // Where blocking cells are given, they decide what is closed in place of the occupation:
        // 20,20 is occupied yet open, and 21,20 is closed to workers too although it is also a
        // valid cell.
        _yard.Build(
            workshop,
            new VOBuilding { id = "b2", cell_x = 20, cell_y = 20, Scale = 1 },
            Ground + """<validCells><cell x="1" y="0"/></validCells><blockingCells><cell x="1" y="0"/></blockingCells>""");
        Assert.Equal("free free | closed closed", Ways(20, 20) + " | " + Ways(21, 20));
    }

    [Fact]
    public void Workers_get_a_free_spot_for_their_work_and_stage()
    {
        var workshop = _yard.Build(new VOBuildingTemplate { building_type = BuildingType.PRODUCTION }, new VOBuilding { id = "b1", Scale = 1, UpgradeStage = 1 });
        var module = workshop.GetModule<WorkingPlacePathModule>()!;
        var (any, bench, later) = (Spot("default", 0), Spot("production_slot", 1), Spot("production_slot", 2));
        // The default spot is listed first, so getting the bench proves that a matching activity
        // wins over list order. The third spot has level 2 and does not suit a building at stage
        // 1.
        module.AddAnimationSpots([any, bench, later]);
        Assert.Same(bench, module.GetFreeAnimationSpot(WorkingPlaceType.PRODUCTION_SLOT));
        Assert.Same(any, module.GetFreeAnimationSpot(WorkingPlaceType.RESEARCH_SLOT));
        bench.Occupied = true;
        // The default spot stands in for research, which has no spot of its own, but not for
        // production, whose own spot is merely taken.
        Assert.Null(module.GetFreeAnimationSpot(WorkingPlaceType.PRODUCTION_SLOT));

        // The picture is used again at another building.
        var other = _yard.Build(new VOBuildingTemplate { id = "lab", building_type = BuildingType.RESEARCH }, new VOBuilding { id = "b2", cell_x = 30, Scale = 1, UpgradeStage = 2 });
        // Adding a spot to a second module takes it away from the first, which then has nothing
        // left to offer for research.
        other.GetModule<WorkingPlacePathModule>()!.AddAnimationSpots([any, later]);
        Assert.Null(module.GetFreeAnimationSpot(WorkingPlaceType.RESEARCH_SLOT));
        Assert.Null(other.GetModule<WorkingPlacePathModule>()!.GetFreeAnimationSpot(WorkingPlaceType.RESEARCH_SLOT));
        // The activity is read when a spot is asked for, so changing it after the spot was added
        // still counts.
        later.ActivityType = "research_slot";
        Assert.Same(later, other.GetModule<WorkingPlacePathModule>()!.GetFreeAnimationSpot(WorkingPlaceType.RESEARCH_SLOT));
    }

    [Theory]
    [InlineData("confirm")]
    [InlineData("cancel")]
    [InlineData("remove")]
    public void Villagers_wait_while_their_meeting_place_is_moved(string end)
    {
        var fire = _yard.Build(new VOBuildingTemplate { building_type = BuildingType.GATHERING });
        var module = fire.GetModule<GatheringPlaceModule>()!;
        Assert.False(module.HasPlace());
        var (first, second) = (Spot("default", 0), Spot("default", 0));
        module.AddAnimationSpots([first, second]);
        var villager = new GameEntity();
        var agent = new AgentModule([]);
        villager.AddModule(agent);
        (first.Occupied, first.Tuppet) = (true, villager);
        Assert.Same(second, module.GetFreeAnimationSpot());

        fire.CurrentState = GameEntityState.Placing;
        _yard.Park.Session.Bus.Publish(new MoveEntityStartedMessage(this, fire));
        // A step of zero seconds is enough for the agent to change its job.
        agent.Advance(0);
        Assert.True(agent.CurrentJobIsOfType<IdleJob>());
        // A move can end by a message, by the state going back to Default or by removal of the
        // building; each way has to release the villager, or he would stay idle.
        if (end == "confirm")
            _yard.Park.Session.Bus.Publish(new GameEntityMovedMessage(this, fire, Cell.Empty, Cell.Empty));
        else if (end == "cancel")
            fire.CurrentState = GameEntityState.Default;
        else
            _yard.Park.Own.EntityManager.RemoveEntity(fire);
        agent.Advance(0);
        Assert.False(agent.CurrentJobIsOfType<IdleJob>());
        // Hiding the spot's object also has to clear the villager from it, so that the spot keeps
        // no hold on him.
        first.Object.SetActive(false);
        Assert.Null(first.Tuppet);
    }

    private static AnimationSpotComponent Spot(string type, int level)
    {
        var spot = new SceneObject("spot").Add<AnimationSpotComponent>();
        (spot.ActivityType, spot.UpgradeLevel) = (type, level);
        return spot;
    }

    /// <summary>For those who stroll and for those who work.</summary>
    private string Ways(int x, int y) => string.Join(' ', new[] { UnassignedDudes, AssignedDudes }
        .Select(group => _yard.Paths.IsCellFree(Cell.GetCell(x, y, 0), group) ? "free" : "closed"));
}
