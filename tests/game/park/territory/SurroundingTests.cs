/*
 * Checks that SurroundingManager hides the scenery under buildings and shows it again when they
 * leave. AddLevel builds a level of rocks and announces it, and the tests then publish the
 * messages of building, moving and visiting and look at which rocks are visible. Huts are placed
 * at 11, 21, a cell covered by the rock that starts at 10, 20.
 */
using System.Numerics;
using Engine;
using Tuppets.Core;

namespace Tuppets.Park.Tests;

public sealed class SurroundingTests : IDisposable
{
    private readonly OwnPark _park = new();
    private readonly SurroundingManager _surroundings;

    public SurroundingTests()
    {
        _surroundings = new SurroundingManager(_park.Session.Bus, _park);
        _surroundings.Initialize();
    }

    public void Dispose() => _park.Dispose();

    [Fact]
    public void A_thing_covers_the_cells_below_it()
    {
        var rock = AddLevel((10, 20)).Single();
        Assert.Equal(new Rectangle2D(10, 20, 2, 3, 0, 0).ToString(), rock.Bounds.ToString());
        // Probes the first cell, the last one, and the neighbours to the right, below and to the
        // left.
        foreach (var (x, y, reached) in new[] { (10, 20, true), (11, 22, true), (12, 20, false), (10, 23, false), (9, 20, false) })
        {
            // An earlier probe may have hidden the rock, so it is shown again before the next.
            rock.Show();
            _surroundings.Check(new Rectangle2D(x, y, 1, 1, 0, 1), false);
            Assert.Equal(reached, !rock.IsVisible);
        }
    }

    [Fact]
    public void Building_and_moving_clear_the_ground()
    {
        // The var pattern names the list, so that AddLevel runs once and both rocks can be taken
        // from it.
        var (here, there) = AddLevel((10, 20), (30, 20)) switch { var rocks => (rocks[0], rocks[1]) };
        var hut = _park.Add(_ => { }, 11, 21);
        Publish(new GameEntityBuiltMessage(this, hut));
        Assert.Equal((false, true), (here.IsVisible, there.IsVisible));
        // The hut moves first and the message follows. By then its old cell can no longer be read
        // from it, so 11, 21 is written out.
        hut.Spatial.MoveTo(Cell.GetCell(30, 20, 0));
        Publish(new GameEntityMovedMessage(this, hut, Cell.GetCell(11, 21, 0), hut.Spatial.Cell));
        Assert.Equal((true, false), (here.IsVisible, there.IsVisible));
    }

    [Fact]
    public void After_a_visit_nothing_grows_through_the_huts()
    {
        var rocks = AddLevel((10, 20), (30, 20));
        // The hut stands before the park is reported complete and no built message names it, so
        // the manager has to find it in the park itself.
        _ = _park.Add(entity => entity.AddModule(new ParkObjectDataProvider(entity, new VOBuildingTemplate { id = "hut" }, new VOBuilding(), GameEntityTypeDrask.BUILDINGS)), 11, 21);
        Publish(new CompleteParkHandledMessage(this));
        Assert.Equal([false, true], rocks.Select(rock => rock.IsVisible));

        Publish(new SwitchToFriendParkMessage(this, "ann", null));
        // In a friend's park the player's own hut must not count, although the rock lies on its
        // very cell.
        Assert.True(AddLevel((11, 21)).Single().IsVisible);
        Publish(new SwitchToOwnParkMessage(this, null));
        // Back home, a freshly loaded level is cleared around the hut without another message that
        // the park is complete.
        Assert.Equal([false, true], AddLevel((10, 20), (30, 20)).Select(rock => rock.IsVisible));
        // A message without a level has to be borne; the test passes if nothing throws.
        Publish(new LevelLoadedMessage(this, null));
    }

    private void Publish<T>(T message)
        where T : class, IMessage => _park.Session.Bus.Publish(message);

    private List<SurroundingObject> AddLevel(params (int X, int Y)[] places)
    {
        var level = new SceneObject("Level01");
        var rocks = new List<SurroundingObject>();
        foreach (var (x, y) in places)
        {
            // Rows of cells run against the z axis, hence the minus.
            var rock = new SceneObject("rock", level) { LocalPosition = new Vector3(x, 0, -y) };
            _ = new SceneObject("look", rock).Add<Block>();
            rocks.Add(rock.Add<SurroundingObject>());
        }
        Publish(new LevelLoadedMessage(this, level));
        return rocks;
    }

    /// <summary>Two units wide and three deep.</summary>
    private sealed class Block : Drawable
    {
        /// <summary>
        /// For a rock in row 20 this spans z -22.6 to -19.6, so the edges lie off the cell borders,
        /// and the manager must still arrive at rows 20 to 22.
        /// </summary>
        public override Bounds LocalBounds => new(new Vector3(0, 0, -2.6f), new Vector3(2, 1, 0.4f));
    }
}
