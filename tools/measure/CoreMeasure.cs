/*
 * Counts the bytes that frequent calls of the core allocate: publishing a message, asking for a
 * module, listing what stands on a cell and moving an object. Run sets up a bus and an
 * EntityManager with 2000 objects from Make, without starting a game, and passes each call to
 * PerCall with its limit.
 */
using Tuppets.Core;

namespace Tuppets.Tools;

/// <summary>What every frame does thousands of times must leave no garbage behind.</summary>
public sealed class CoreMeasure : IMeasure
{
    private const int Objects = 2000;
    private const int Times = 1000;

    private static readonly GameEntityType _type = new("measured objects");

    public string Name => "core: memory";

    public IEnumerable<Measured> Run()
    {
        var bus = new MessageBus();
        var heard = 0;
        for (var i = 0; i < 10; i++)
            _ = bus.Subscribe<Measurement>(_ => heard++);
        // Made once, outside the measured call: a new message each time would itself break the
        // limit of 0 bytes.
        var message = new Measurement(this);
        yield return PerCall("a message to 10 subscribers", 0, _ => bus.Publish(message));

        var park = new EntityManager(bus);
        var entities = new GameEntity[Objects];
        // 50 objects in a row, 7 cells apart, so that their 6 by 5 cells don't overlap: number 103
        // stands at 21, 14.
        for (var i = 0; i < Objects; i++)
            park.AddEntity(entities[i] = Make(bus, i % 50 * 7, i / 50 * 7));
        yield return PerCall("a module of an object", 0, i => heard += entities[i].GetModule<Kind>() is null ? 0 : 1);
        yield return PerCall($"all that stands on a cell, of {Objects} objects", 0, i =>
        {
            foreach (var entity in park.GetNonGroundEntitiesAt(entities[i].Spatial.Cell, false))
                heard += entity.Spatial.OccupiedCells.Count;
        });
        // The goal differs from one call to the next, so each call is a real move.
        yield return PerCall("an object of 30 cells moves", 200, i => entities[7].Spatial.MoveTo(Cell.GetCell(i % 10, i % 7, 0)));
    }

    private static GameEntity Make(MessageBus bus, int x, int y)
    {
        var entity = new GameEntity { Renderer = new Look() };
        entity.Spatial = new SpatialModule(entity);
        entity.Spatial.Init(x, y, new CellSet(0, 0, 6, 5, 0, 1), 0);
        entity.AddModule(new SpatialStatePublisherModule(bus));
        entity.AddModule(new Kind());
        return entity;
    }

    /// <summary>
    /// Makes 40,000 calls unmeasured and then 1000 measured ones, with numbers from 0 to 999 in
    /// both. Only what this thread allocates is counted. The division is one of whole numbers: 900
    /// bytes in 1000 calls come out as 0, 2500 as 2.
    /// </summary>
    private static Measured PerCall(string what, double limit, Action<int> call)
    {
        // The compiler needs some calls to settle, and caches their first filling.
        for (var i = 0; i < Times * 40; i++)
            call(i % Times);
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < Times; i++)
            call(i);
        return new Measured(what, (GC.GetAllocatedBytesForCurrentThread() - before) / Times, "bytes", limit);
    }

    private sealed class Measurement(object sender) : MessageBase(sender);

    private sealed class Kind : ITemplateNameProviderModule
    {
        public string TemplateName => _type.TypeString;

        public GameEntityType GameEntityType => _type;
    }

    private sealed class Look : IRenderModule
    {
        public string SpriteName { get; set; } = "";

        public string Layer { get; set; } = SilentEntityManager.LAYER_GAME_OBJECT;

        public string State { get; set; } = "";

        public GameEntity Owner { get; set; } = null!;

        public bool HasState(string state) => false;
    }
}
