/*
 * Checks the grid that decides where villagers may walk: which cells are open to which groups, how
 * ways and nearby free cells are found, and how cells are drawn by chance. The constructor
 * registers a test territory as the extension manager, because the grid learns from it which areas
 * are unlocked. Each test then mounts its cell lists as assets, calls Init and works on the grid
 * through cells made by At. Dispose ends the service scope before the world.
 */
using System.Text;
using Engine;
using Tuppets.Agents;
using Tuppets.Core;
using static Tuppets.Park.PathNetwork;

namespace Tuppets.Park.Tests;

public sealed class PathNetworkTests : IDisposable
{
    private readonly World _world = new(new WorldSettings { Seed = 1 });
    private readonly ServiceManager _services = new();
    private readonly IDisposable _scope;
    /// <summary>
    /// Level01 covers 100 to 115 on both axes; Level02 adjoins it from x 116 to 131 and starts
    /// locked.
    /// </summary>
    private readonly TestTerritory _territory = new TestTerritory().Add("Level01", 100, 100, 16, 16).Add("Level02", 116, 100, 16, 16, false);
    private readonly PathNetwork _grid = new();

    public PathNetworkTests()
    {
        _services.RegisterInstance<IExtensionManager>(null, _territory);
        _scope = ServiceLocator.Use(_services);
    }

    public void Dispose()
    {
        _scope.Dispose();
        _world.Dispose();
    }

    private static Cell At(int x, int y) => Cell.GetCell(x, y, 0);

    /// <summary>
    /// The lists have to be mounted before the grid is initialised, or it would start without them.
    /// </summary>
    private void Init(string? blocked = null, string? hidden = null)
    {
        if (hidden != null)
            _world.Assets.Mount(new OneText("HiddenCells.txt", hidden));
        if (blocked != null)
            _world.Assets.Mount(new OneText("BlockedCells.txt", blocked));
        _grid.Init();
    }

    private bool IsFree(int x, int y, PathGroups group = PathGroups.UnassignedDudes) => _grid.IsCellFree(At(x, y), group);

    [Fact]
    public void Opens_the_unlocked_ground()
    {
        // Numbers are paired across spaces and line breaks, so 106 and 106 form one cell. The pair
        // with a word in it, the pair far outside at 700,1 and the single 9 at the end must do no
        // harm.
        Init("120,101,\n105,105, 106,\r\n106,nonsense,3,700,1,9");
        Assert.Equal((true, false, false, false), (IsFree(100, 115), IsFree(99, 100), IsFree(116, 100), IsFree(105, 105)));
        Assert.True(_grid.IsCellStaticallyBlocked(At(106, 106)));

        _grid.AreaUnlocked("Level02");
        // The call alone opens nothing while the territory does not list the level as unlocked;
        // once it does, the cells are free without a second call.
        Assert.False(IsFree(116, 100));
        _territory.Unlocked.Add("Level02");
        // The blocked cell 120,101 was listed while its area was still locked and stays closed
        // after the unlocking.
        Assert.Equal((true, true, false, false), (IsFree(116, 100), IsFree(131, 115), IsFree(132, 100), IsFree(120, 101)));
    }

    [Fact]
    public void The_edge_is_blocked()
    {
        // The area covers x 500 to 511, yet 511 is not free, and a negative coordinate gives false
        // instead of an exception.
        _territory.Add("Edge", 500, 0, 12, 10);
        Init();
        Assert.Equal((true, false, false), (IsFree(510, 0), IsFree(511, 0), IsFree(505, -1)));
        Assert.True(_grid.IsBlocked(new CellSet(510, 0, 2, 1, 0, 1), PathGroups.All));
        // The cell outside comes first on purpose: it has to be skipped without keeping 510,0 from
        // being closed.
        _grid.SetInaccessibleCells([At(512, 0), At(510, 0)], PathGroups.All);
        Assert.False(IsFree(510, 0));
    }

    [Fact]
    public void Whoever_stands_on_closed_ground_leaves_it_for_where_a_way_leads_on()
    {
        // The nearest free cell, 107,107, is shut in.
        Init("106,106,107,106,108,106,106,107,108,107,106,108,107,108,108,108");
        Assert.Equal(At(107, 107), _grid.GetNextFreeCell(At(108, 108), PathGroups.UnassignedDudes));
        // A way from closed ground must not start at 107,107, from which nothing can be reached;
        // starting on that cell itself must also lead out.
        Assert.NotEmpty(_grid.FindWayFrom(At(108, 108), At(101, 101), PathGroups.UnassignedDudes).Nodes);
        Assert.NotEmpty(_grid.FindWayFrom(At(107, 107), At(101, 101), PathGroups.UnassignedDudes).Nodes);
    }

    [Fact]
    public void Groups_open_and_close_cells()
    {
        Init("101,101");
        Cell[] cells = [At(101, 101), At(102, 101)];
        // Closing for everybody and then opening for one group leaves 102,101 to the workers. The
        // cell 101,101 stays shut because it is blocked statically.
        _grid.SetInaccessibleCells(cells, PathGroups.All);
        _grid.SetAccessibleCells(cells, PathGroups.AssignedDudes);
        // A combined group counts as free when one of its members may enter: AllDudes passes at
        // 102,101 although UnassignedDudes does not.
        Assert.Equal((false, true, false), (IsFree(102, 101), IsFree(102, 101, PathGroups.AllDudes), IsFree(101, 101, PathGroups.AllDudes)));
        Assert.True(_grid.IsBlocked(new Rectangle2D(102, 100, 1, 2, 0, 1), PathGroups.UnassignedDudes));
        Assert.False(_grid.IsBlocked(new Rectangle2D(102, 102, 1, 2, 0, 1), PathGroups.UnassignedDudes));
        // The four cells include start and goal: 100,101, then diagonally past the closed cell to
        // 101,102, then 102,102 and 103,102.
        Assert.Equal(4, _grid.FindPath(At(100, 101), At(103, 102), PathGroups.UnassignedDudes).Count);
        // A goal that cannot be reached gives an empty path, not null.
        Assert.Empty(_grid.FindPath(At(100, 101), At(0, 0), PathGroups.UnassignedDudes));
    }

    [Fact]
    public void Finds_room_nearby()
    {
        Init();
        _grid.SetInaccessibleCells(new CellSet(105, 105, 3, 3, 0, 1), PathGroups.All);
        // Both reopened cells are one step from 106,106, so the next assertion also fixes which of
        // them is preferred. Assert.Same works because At returns one instance for equal
        // coordinates.
        _grid.SetAccessibleCells([At(107, 106), At(106, 105)], PathGroups.UnassignedDudes);
        Assert.Same(At(106, 105), _grid.GetNextFreeCell(At(106, 106), PathGroups.UnassignedDudes));
        Assert.Same(At(106, 106), _grid.GetNextFreeCell(At(106, 106), PathGroups.None));

        var place = new CellSet(106, 106, 2, 1, 0, 1);
        // With a reach of 1 the place can start at x and y 105 to 107, all closed to workers. With
        // 5 it fits at 108,106, where it covers 108 and 109.
        Assert.Null(_grid.GetNextFreeCell(place, PathGroups.AssignedDudes, 1));
        Assert.Same(At(108, 106), _grid.GetNextFreeCell(place, PathGroups.AssignedDudes, 5));
        Assert.Same(At(110, 110), _grid.GetNextFreeCell(new CellSet(110, 110, 2, 2, 0, 1), PathGroups.AssignedDudes, 1));
    }

    [Fact]
    public void Draws_free_cells()
    {
        Init();
        var drawn = Enumerable.Range(0, 500).Select(_ => _grid.GetRandomFreeCell(PathGroups.All, At(110, 110), 3)!).ToHashSet();
        // The reach is exclusive at the upper end: 3 around 110 gives 107 to 112, so 6 times 6
        // cells. If the draws are even, 500 of them miss a cell in about 3 of 100,000 runs.
        Assert.Equal(36, drawn.Count);
        Assert.All(drawn, cell => Assert.True(cell.X is >= 107 and <= 112 && cell.Y is >= 107 and <= 112));
        Assert.Null(_grid.GetRandomFreeCell(PathGroups.All, At(50, 50), 3));
        // A reach of 0 still yields a free cell and not null.
        Assert.True(_grid.IsCellFree(_grid.GetRandomFreeCell(PathGroups.All, At(100, 100), 0)!, PathGroups.All));
    }

    [Fact]
    public void Hidden_ground_can_be_crossed_but_nobody_is_sent_there_by_chance()
    {
        // A strip from edge to edge.
        Init(hidden: string.Join(',', Enumerable.Range(100, 16).Select(y => $"108,{y}")));
        var (hidden, way) = (At(108, 105), _grid.FindPath(At(105, 105), At(111, 105), PathGroups.UnassignedDudes));
        Assert.Equal(7, way.Count);
        Assert.Equal((true, false, true), (IsFree(108, 105), _grid.IsCellClear(hidden, PathGroups.AllDudes), _grid.IsCellHidden(hidden)));
        // The reach of 2 covers x 106 to 109, so the strip lies in the middle of the draw and is
        // left out by rule.
        Assert.DoesNotContain(Enumerable.Range(0, 200).Select(_ => _grid.GetRandomFreeCell(PathGroups.All, At(108, 108), 2)!), cell => cell.X == 108);

        // To those who work in a building that stands there it is ground like any other.
        _grid.SetInaccessibleCells([hidden], PathGroups.All);
        _grid.SetAccessibleCells([hidden], PathGroups.AssignedDudes);
        Assert.True(_grid.IsCellClear(hidden, PathGroups.AllDudes));
    }

    [Fact]
    public void A_bridge_is_ground_like_any_other_but_stays_free_of_new_things()
    {
        _world.Assets.Mount(new OneText("FordCells.txt", "108,105,109,105"));
        Init();
        var bridge = At(108, 105);
        Assert.Equal((true, true), (_grid.IsCellClear(bridge, PathGroups.AllDudes), _grid.IsCellKeptFree(bridge)));
        Assert.False(_grid.IsCellKeptFree(At(107, 105)));
    }

    private sealed class OneText(string path, string text) : IAssetSource
    {
        /// <summary>
        /// Answers for the exact path and gives null for other names, so a test without a list sees
        /// that asset as absent from this source.
        /// </summary>
        public AssetFile? Find(string asked) => asked == path ? new AssetFile(path, path, () => Encoding.UTF8.GetBytes(text)) : null;

        public IEnumerable<AssetFile> List(string folder) => [];
    }
}
