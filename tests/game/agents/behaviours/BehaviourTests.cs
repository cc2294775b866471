/*
 * Checks the behaviours that give villagers something to do, and the jobs they queue, in a real
 * park supplied by Yard. A test calls FillQueue with a villager, takes the job from _queue and
 * steps it through Start, Update and IsDone, while TestActor notes the orders and the test reports
 * arrivals. All villagers of a test share one queue and one figure, so a job stays in the queue
 * until the test removes it. World positions map to cells as x and minus z, so (12.6, 0, -11) lies
 * in cell 12,11.
 */
using System.Numerics;
using Engine;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Park.Tests;
using Tuppets.Tutorial;
using static Tuppets.Park.PathNetwork.PathGroups;

namespace Tuppets.Agents.Tests;

public sealed class BehaviourTests : IDisposable
{
    private readonly Yard _yard = new();
    private readonly TestActor _figure = new();
    private readonly Queue<IBehaviourJob> _queue = new();

    [Fact]
    public void Whoever_has_nothing_to_do_takes_the_first_free_spot_and_gives_it_back()
    {
        var fire = _yard.Build(new VOBuildingTemplate { building_type = BuildingType.GATHERING });
        var spot = Spot(new Vector3(12.6f, 0, -11), "sitting");
        fire.GetModule<GatheringPlaceModule>()!.AddAnimationSpots([spot]);
        var gathering = new GatheringBehaviour(_yard.Paths);
        var (first, second) = (Villager(20, 11), Villager(5, 5));
        gathering.FillQueue(_queue, first, 0, _figure);
        // The only spot is reserved as soon as the first job is made, long before anyone walks
        // there. The second villager therefore gets no job, which leaves a single entry in the
        // queue.
        gathering.FillQueue(_queue, second, 0, _figure);
        var job = Assert.IsType<GatheringJob>(Assert.Single(_queue));
        Assert.Same(first, spot.Tuppet);

        job.Start(first, _figure);
        Assert.Equal("walk", _figure.Take());
        Assert.Equal(spot.Position, _figure.Path!.Nodes[^1].TargetPosition);
        _figure.Position = spot.Position;
        // The figure does not move by itself, so the position is set first and the end of the walk
        // reported after it.
        _figure.EndWalk!(MotionActionResult.Success);
        job.Update(first, _figure, 0);
        Assert.Equal("look", _figure.Take());
        _figure.FacesTarget = true;
        job.Update(first, _figure, 0);
        job.Update(first, _figure, 0);
        // The job looks again, sees that the figure faces its target and orders the activity. Two
        // updates produce it only once.
        Assert.Equal("look, sitting", _figure.Take());
        Assert.False(job.IsDone(first, _figure));
        // After the arrival the villager's own cell has followed from 20,11 to the cell of the
        // spot.
        Assert.Equal(Cell.GetCell(12, 11, 0), first.Spatial.Cell);

        job.DoneForced = true;
        // Once the job is forced to end and has said so, the spot is free for the second villager.
        Assert.True(job.IsDone(first, _figure));
        fire.CurrentState = GameEntityState.Placing;
        gathering.FillQueue(_queue, second, 0, _figure);
        // The one entry is still the first villager's job: a fire that is being placed offers no
        // spots, even free ones.
        Assert.Single(_queue);
        fire.CurrentState = GameEntityState.Default;
        gathering.FillQueue(_queue, second, 0, _figure);
        Assert.Same(second, spot.Tuppet);
    }

    [Fact]
    public void A_fire_whose_picture_is_still_to_come_is_waited_for_and_a_full_one_is_not()
    {
        var fire = _yard.Build(new VOBuildingTemplate { building_type = BuildingType.GATHERING });
        var tower = _yard.Build(new VOBuildingTemplate { id = "tower" }, new VOBuilding { id = "b2", cell_x = 20, cell_y = 11, Scale = 1 });
        var rest = new RestingPlaceModule(_yard.Park.Session.Bus);
        tower.AddModule(rest);
        rest.AddAnimationSpots([Spot(new Vector3(20, 0, -11), "sitting")]);
        var (gathering, early, late) = (new GatheringBehaviour(_yard.Paths), Villager(20, 11), Villager(5, 5));
        gathering.FillQueue(_queue, early, 0, _figure);
        // The tower has a free spot, but the fire has no spots yet and comes first, so the
        // villager gets no job and waits.
        Assert.Empty(_queue);

        var seat = Spot(new Vector3(12.6f, 0, -11), "sitting");
        fire.GetModule<GatheringPlaceModule>()!.AddAnimationSpots([seat]);
        gathering.FillQueue(_queue, early, 0, _figure);
        gathering.FillQueue(_queue, late, 0, _figure);
        // Now the fire has its seat and "early" takes it. With the fire full, "late" is sent to
        // the tower without waiting.
        Assert.Equal((early, late), (seat.Tuppet, Assert.Single(rest.GetAnimationSpots()).Tuppet));
    }

    [Fact]
    public void A_spot_whose_place_is_gone_holds_nobody()
    {
        var fire = _yard.Build(new VOBuildingTemplate { building_type = BuildingType.GATHERING });
        var spot = Spot(new Vector3(12.6f, 0, -11), "sitting");
        fire.GetModule<GatheringPlaceModule>()!.AddAnimationSpots([spot]);
        var villager = Villager(20, 11);
        var job = new GatheringJob(_yard.Paths, fire.GetModule<GatheringPlaceModule>()!, villager);
        job.Start(villager, _figure);
        spot.Object.Destroy();
        // A world step passes between the destruction and the job's next look at its spot.
        World.Current.Step(0.1f);
        job.Update(villager, _figure, 0);
        Assert.True(job.IsDone(villager, _figure));
    }

    [Fact]
    public void A_spot_that_is_used_again_elsewhere_stays_with_its_new_villager()
    {
        var place = _yard.Build(new VOBuildingTemplate { building_type = BuildingType.GATHERING }).GetModule<GatheringPlaceModule>()!;
        var spot = Spot(new Vector3(12.6f, 0, -11), "sitting");
        place.AddAnimationSpots([spot]);
        var (first, second) = (Villager(20, 11), Villager(5, 5));
        var job = new GatheringJob(_yard.Paths, place, first);
        job.Start(first, _figure);
        // Switching the object off and on releases the spot while the first villager's job still
        // refers to it.
        spot.Object.SetActive(false);
        spot.Object.SetActive(true);
        // Creating the job is enough to claim the spot, so the job itself is not needed.
        _ = new GatheringJob(_yard.Paths, place, second);
        job.Update(first, _figure, 0);
        Assert.True(job.IsDone(first, _figure));
        // The first job has to end without releasing the spot, because that would throw out the
        // second villager.
        Assert.Equal((true, second), (spot.Occupied, spot.Tuppet));
    }

    [Fact]
    public void A_villager_who_is_let_go_before_it_has_begun_to_wait_does_not_wait()
    {
        var (order, villager) = (new EmployeeBehaviour(_yard.Paths, _yard.Park.Session.Bus) { Selected = true }, Villager(5, 5));
        order.FillQueue(_queue, villager, 0, _figure);
        order.Selected = false;
        // The waiting job was queued while Selected was true but has not been started. It must
        // already count as done, or the villager would wait for an order that no longer comes.
        Assert.True(Assert.Single(_queue).IsDone(villager, _figure));
    }

    [Fact]
    public void An_order_ends_the_one_before_and_goes_to_the_nearest_free_cell()
    {
        _yard.Build(new VOBuildingTemplate());
        var order = new EmployeeBehaviour(_yard.Paths, _yard.Park.Session.Bus);
        var (villager, ends) = (Villager(5, 5), new List<string>());
        Assert.True(order.MoveTo(villager.Spatial.Cell, Cell.GetCell(10, 10, 0), UnassignedDudes, null, () => ends.Add("aborted")));
        order.FillQueue(_queue, villager, 0, _figure);
        var walk = _queue.Dequeue();
        // Inside cell 5,5 but away from its centre. The path has to begin at this exact point, so
        // the figure does not jump when it sets off.
        _figure.Position = new Vector3(5.2f, 0, -5.9f);
        walk.Start(villager, _figure);
        var goal = _figure.Path!.Nodes[^1].TargetPosition;
        // Casting to int cuts off the fraction, so a goal at x 10.5 and z -9.5 would be cell 10,9.
        Assert.True(_yard.Paths.IsCellFree(Cell.GetCell((int)goal.X, (int)-goal.Z, 0), UnassignedDudes));
        Assert.Equal(_figure.Position, _figure.Path.Nodes[0].TargetPosition);

        Assert.True(order.MoveTo(villager.Spatial.Cell, Cell.GetCell(7, 7, 0), UnassignedDudes, null, null));
        // The new order calls the abort callback of the old one, and does so once. Both callbacks
        // may be null, as in the second order.
        Assert.Equal(["aborted"], ends);
        order.FillQueue(_queue, villager, 0, _figure);
        Assert.Single(_queue);
    }

    [Fact]
    public void Where_no_way_leads_the_player_gets_a_hint()
    {
        // A wall at x 30 from y 0 to 59, closed to all groups, between the start at x 5 and the
        // goal at x 50.
        for (var y = 0; y < 60; y++)
            _yard.Paths.SetInaccessibleCells([Cell.GetCell(30, y, 0)], All);
        var hints = new List<string>();
        using var subscription = _yard.Park.Session.Bus.Subscribe<ShowHintMessage>(message => hints.Add(message.Config.HintType));
        // The refusal is known at once: MoveTo returns false and the hint is sent during the call,
        // without any job being queued.
        Assert.False(new EmployeeBehaviour(_yard.Paths, _yard.Park.Session.Bus).MoveTo(Cell.GetCell(5, 5, 0), Cell.GetCell(50, 5, 0), UnassignedDudes, null, null));
        Assert.Equal(["employee_stucked"], hints);
    }

    [Fact]
    public void Strollers_stay_on_free_ground()
    {
        _yard.Build(new VOBuildingTemplate());
        var stroll = new StrollBehaviour(_yard.Paths);
        _figure.Position = new Vector3(9.5f, 0, -9.5f);
        // The goals vary from call to call, so a hundred strolls are checked. Each path has 2 to 5
        // nodes, and every node must lie on a cell open to the unassigned.
        for (var i = 0; i < 100; i++)
        {
            stroll.FillQueue(_queue, Villager(9, 9), 0.1f, _figure);
            _queue.Dequeue().Start(Villager(9, 9), _figure);
            Assert.InRange(_figure.Path!.Nodes.Count, 2, 5);
            Assert.All(_figure.Path.Nodes, node => Assert.True(_yard.Paths.IsCellFree(Cell.GetCell((int)node.TargetPosition.X, (int)-node.TargetPosition.Z, 0), UnassignedDudes)));
        }
        // A dtime of 20 instead of 0.1 brings a special animation in place of another walk.
        stroll.FillQueue(_queue, Villager(9, 9), 20, _figure);
        Assert.IsType<SpecialAnimationJob>(_queue.Dequeue());
    }

    public void Dispose() => _yard.Dispose();

    private static AnimationSpotComponent Spot(Vector3 place, string activity)
    {
        var spot = new SceneObject("spot") { Position = place }.Add<AnimationSpotComponent>();
        spot.Activity = activity;
        return spot;
    }

    /// <summary>
    /// The spatial module is set up by hand with just a cell, which is what the behaviours read as
    /// the villager's place. The figure's Position is separate and has to be set by the test.
    /// </summary>
    private GameEntity Villager(int x, int y)
    {
        var villager = new GameEntity { EntityManager = _yard.Park.Own.EntityManager };
        villager.Spatial = new SimpleSpatialModule(villager);
        villager.Spatial.Init(x, y, new CellSet(0, 0, 0, 0, 0, 0), 0);
        return villager;
    }
}
