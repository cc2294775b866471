/*
 * Checks the entity manager, which finds entities by cell, type and layer and keeps up with their
 * moves. Make builds an entity with a layer, a shape and a publisher module on the shared bus; Add
 * also hands it to the manager under test. A move then travels from the spatial module through the
 * publisher and the bus to the manager, which updates its index. Kind and Look supply only the
 * type and the layer that the lookups need.
 */
namespace Tuppets.Core.Tests;

public class EntityManagerTests
{
    private static readonly GameEntityType _huts = new("manager test huts");
    private static readonly GameEntityType _pens = new("manager test pens");

    private readonly MessageBus _bus = new();
    private readonly EntityManager _park;

    public EntityManagerTests() => _park = new EntityManager(_bus);

    private static Cell At(int x, int y, int z = 0) => Cell.GetCell(x, y, z);

    private GameEntity Make(string layer, int x, int y, int width, GameEntityType? type = null, int z = 0)
    {
        var entity = new GameEntity { Renderer = new Look { Layer = layer } };
        // The spatial module has to be in place before it is initialised on the next line, and the
        // publisher is attached after that.
        entity.Spatial = layer == SilentEntityManager.LAYER_AGENT ? new SimpleSpatialModule(entity) : new SpatialModule(entity);
        // A width of 0 gives an empty shape with depth 0, as used for the agent.
        entity.Spatial.Init(x, y, new CellSet(0, 0, width, width, 0, width == 0 ? 0 : 1), z);
        entity.AddModule(new SpatialStatePublisherModule(_bus));
        if (type != null)
            entity.AddModule(new Kind(type));
        return entity;
    }

    private GameEntity Add(string layer, int x, int y, int width, GameEntityType? type = null, int z = 0)
    {
        var entity = Make(layer, x, y, width, type, z);
        _park.AddEntity(entity);
        return entity;
    }

    [Fact]
    public void Finds_entities_by_cell_type_and_layer()
    {
        var villager = Add("Agent", 2, 2, 0);
        var hut = Add("GameObject", 1, 1, 3, _huts);
        var above = Add("GameObject", 2, 2, 1, _pens, 1);
        var ground = Add("Ground", 2, 2, 1);

        // The agent was added first but comes after the other entities. Height plays no part: the
        // entity in layer 1 is found through a cell of layer 0.
        Assert.Equal([hut, above, villager], _park.GetNonGroundEntitiesAt(At(2, 2), false));
        Assert.Equal([hut, above], _park.GetNonGroundEntitiesAt(At(2, 2), true));
        Assert.Equal([ground], _park.GetLayerEntitiesAt(At(2, 2), "Ground"));
        Assert.Equal([above], _park.GetNonGroundEntitiesAtOfTypes(At(2, 2), _pens));
        Assert.Same(ground, _park.GetGroundEntity(At(2, 2)));
        Assert.Null(_park.GetGroundEntity(At(1, 1)));
        Assert.Empty(_park.GetNonGroundEntitiesAt(At(9, 9), false));
        // A type asked for twice yields its entities twice.
        Assert.Equal([hut, hut], _park.GetEntitiesOfTypes(_huts, _huts));
        Assert.Empty(_park.GetEntitiesOfTypes());
        Assert.Equal([hut, above], _park.GetEntitiesOfRendererLayer("GameObject"));
        Assert.Equal([villager, hut, above, ground], _park.GetEntities());
        var view = _park.GetNonGroundEntitiesAt(At(2, 2), false);
        // The view can be enumerated repeatedly, here three times.
        Assert.Equal((3, true, hut), (view.Count(), view.Any(), view.FirstOrDefault()));

        Add("Ground", 2, 2, 1);
        // One ground entity per cell is the rule: none gives null, two throw.
        Assert.Throws<InvalidOperationException>(() => _park.GetGroundEntity(At(2, 2)));
    }

    [Fact]
    public void Follows_moves_flips_and_new_shapes_of_its_own()
    {
        var hut = Add("GameObject", 1, 1, 3);
        var late = Add("GameObject", 2, 2, 1);
        // A second manager on the same bus also receives the messages about the hut, which it does
        // not hold; its own entity must stay listed.
        var visited = new SilentEntityManager(_bus);
        visited.AddEntity(Make("GameObject", 1, 1, 1));

        hut.Spatial.MoveTo(At(2, 1));
        Assert.Empty(_park.GetNonGroundEntitiesAt(At(1, 1), true));
        Assert.Equal([hut], _park.GetNonGroundEntitiesAt(At(4, 3), true));
        // The hut keeps its place before the later entity although it was indexed anew by the
        // move.
        Assert.Equal([hut, late], _park.GetNonGroundEntitiesAt(At(2, 2), true));
        hut.Spatial.Reset(2, 1, new CellSet(0, 0, 2, 1, 0, 1), 0);
        hut.Spatial.Flip();
        // Flipped, the 2x1 shape covers 2,1 and 2,2 and no longer 3,1. The 1 subtracted is the
        // other entity at 2,2.
        Assert.Equal((0, 1), (_park.GetNonGroundEntitiesAt(At(3, 1), true).Count(), _park.GetNonGroundEntitiesAt(At(2, 2), true).Count() - 1));
        Assert.Single(visited.GetNonGroundEntitiesAt(At(1, 1), true));

        var view = _park.GetNonGroundEntitiesAt(At(2, 2), true);
        Assert.Throws<InvalidOperationException>(() =>
        {
            // Moving an entity changes the list being walked, so the next step throws. Code that
            // moves what it finds has to copy the result first.
            foreach (var entity in view)
                entity.Spatial.Move(1, 0, 0);
        });
    }

    [Fact]
    public void Announces_after_adding_and_before_removing()
    {
        var log = new List<string>();
        // The handlers look at the state while the message is out: the new entity is already
        // listed, and the one to be removed still has its modules.
        _ = _bus.Subscribe<EntitiesAddedMessage>(m => log.Add($"added {m.Entities.Count} {m.Layer} {_park.GetEntities().Count()}"));
        _ = _bus.Subscribe<EntitiesRemovedMessage>(m => log.Add($"removing {m.Entities.Count} {m.Entities[0].HasModule<Kind>()}"));
        var hut = Add("GameObject", 1, 1, 1, _huts);
        var other = Make("GameObject", 1, 1, 1, _huts);
        Assert.Same(_park, hut.EntityManager);

        // The manager's own listing may be passed in, although removing changes it.
        _park.RemoveEntities(_park.GetEntities());
        // This entity was never added, yet its removal is announced and it is taken apart like the
        // others.
        _park.RemoveEntity(other);
        Assert.Equal(["added 1 GameObject 1", "removing 1 True", "removing 1 True"], log);
        Assert.Empty(_park.GetEntities());
        Assert.Empty(_park.GetLayerEntitiesAt(At(1, 1), "GameObject"));
        Assert.Null(hut.Spatial);
        Assert.Null(other.Spatial);
    }

    [Fact]
    public void Disposes_what_it_still_holds()
    {
        var hut = Add("GameObject", 1, 1, 1, _huts);
        _park.Dispose();
        // A second call must do no harm.
        _park.Dispose();
        Assert.False(hut.HasModule<Kind>());
    }

    [Fact]
    public void Looking_up_allocates_nothing_and_moving_next_to_nothing()
    {
        // The huts are 3 wide and stand 4 apart, 50 to a row. Row 41 crosses a line of them, and
        // of its first 100 cells 25 * 3 = 75 are covered.
        for (var i = 0; i < 2000; i++)
            Add("GameObject", i % 50 * 4, i / 50 * 4, 3, _huts);
        var hut = Make("GameObject", 300, 300, 0, _huts);
        hut.Spatial.Init(300, 300, new CellSet(0, 0, 6, 5, 0, 1), 0);
        _park.AddEntity(hut);
        var found = 0;
        void Look()
        {
            for (var x = 0; x < 100; x++)
            {
                foreach (var entity in _park.GetNonGroundEntitiesAt(At(x, 41), false))
                    found += entity.GetModule<Kind>() != null && entity.HasModule<ISpatialStateListener>() ? 1 : 0;
            }
        }
        // Every step leads to cells that no entity has covered yet.
        _ = new CellSet(300, 300, 20, 20, 0, 1);
        // Eleven steps bring the 6x5 hut as far as column 316 and row 315, still inside the 20x20
        // block of cells built above, so the measurement does not include making new cells.
        void Step() => hut.Spatial.Move(1, 1, 0);

        // These first runs take one-time costs, such as growing collections, out of the
        // measurement.
        Look();
        for (var i = 0; i < 10; i++)
            Step();
        Assert.Equal(0, Allocated(Look));
        Assert.InRange(Allocated(Step), 1, 200);
        // 75 hits in the first run and 75 in the measured one; this also proves that the loop
        // found something.
        Assert.Equal(150, found);
    }

    /// <summary>
    /// Counts only the current thread, so tests running in parallel do not disturb the number. The
    /// delegate is created by the caller before the first reading.
    /// </summary>
    private static long Allocated(Action action)
    {
        var before = GC.GetAllocatedBytesForCurrentThread();
        action();
        return GC.GetAllocatedBytesForCurrentThread() - before;
    }

    /// <summary>
    /// Gives an entity the type by which the manager finds it; its absence also shows that an
    /// entity has been taken apart.
    /// </summary>
    private sealed class Kind(GameEntityType type) : ITemplateNameProviderModule
    {
        public string TemplateName => type.TypeString;

        public GameEntityType GameEntityType => type;
    }

    private sealed class Look : IRenderModule
    {
        public string SpriteName { get; set; } = "";

        public string Layer { get; set; } = "";

        public string State { get; set; } = "";

        public GameEntity Owner { get; set; } = null!;

        public bool HasState(string state) => false;
    }
}
