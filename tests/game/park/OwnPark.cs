/*
 * Gives tests a running session in which the player is in their own park, with this class itself
 * acting as instance manager and park manager. The constructor sets the constants, registers the
 * batch manager, itself and the territory, and then creates Own and makes it Current. SendBatch
 * flushes the actions that commands have queued, and Answer plays the server's reply to them. The
 * loading and phase methods do nothing.
 */
using System.Collections;
using Engine;
using Tuppets.App;
using Tuppets.App.Tests;
using Tuppets.Core;
using Tuppets.View;

namespace Tuppets.Park.Tests;

/// <summary>The player's own park in a running session, with ground and a record that a test lays out.</summary>
public sealed class OwnPark : IInstanceManager, IParkManager, IDisposable
{
    private readonly BatchManager _batches;

    public OwnPark(WorldSettings? settings = null)
    {
        Session = new Session(settings ?? new WorldSettings { Seed = 1 });
        // Set before the batch manager is created, so the values are there whenever it reads them.
        Session.Constants["batch_size"] = 30;
        Session.Constants["batch_request_time"] = 30;
        Session.Constants["energy_gain_per_minute"] = 0.5f;
        _batches = new BatchManager(new BatchService(Session.Gateway), Session.Bus);
        Session.Services.RegisterInstance<IBatchManager>(null, _batches);
        Session.Services.RegisterInstance<IInstanceManager>(null, this);
        Session.Services.RegisterInstance<IExtensionManager>(null, Territory);
        _batches.Initialize();
        Own = new Instance(new EntityManager(Session.Bus), this, new PathNetwork(), true);
        Current = Own;
    }

    public Session Session { get; }

    internal TestTerritory Territory { get; } = new();

    public Instance Own { get; }

    public Instance? Friend { get; set; }

    public Instance Current { get; set; }

    /// <summary>
    /// Compares references, so a test leaves the own park by setting Current to another Instance.
    /// </summary>
    public bool IsOwn => Current == Own;

    public bool Switching => false;

    public VOPark ParkData { get; } = new();

    /// <summary>New ground that the server has granted.</summary>
    public List<ExtendParkResponse> Extensions { get; } = [];

    public int PriorityNum => 4;

    public InitPriority Priority => InitPriority.Init;

    public bool IsInitialized => true;

    /// <summary>The actions that wait for the next batch, or were sent with the last one.</summary>
    public string SendBatch()
    {
        _batches.LazyBatch.Execute();
        // The body comes from the first entry in Sent, so the batch has to be the first request
        // there.
        return Session.Transport.Sent[0].postData!;
    }

    /// <summary>
    /// Takes the results as JSON objects joined by commas, one list for the whole batch.
    /// </summary>
    public void Answer(string results) => Session.Answer("""{"result":{"batch_id":"batch_lazy","batch":[""" + results + "]}}");

    public GameEntity Add(Action<GameEntity> addModules, int x = 0, int y = 0)
    {
        var entity = new GameEntity { Renderer = new Look() };
        entity.Spatial = new SpatialModule(entity);
        entity.Spatial.Init(x, y, new CellSet(0, 0, 1, 1, 0, 1), 0);
        // Renderer and Spatial are in place by now, so the added modules can use them, and the
        // entity manager gets the entity only when it is complete.
        addModules(entity);
        Own.EntityManager.AddEntity(entity);
        return entity;
    }

    public void Dispose() => Session.Dispose();

    public FocusAndSpawnComponent? FocusAndSpawnComponent => null;

    public Cell? GetFocusCell() => null;

    public void Initialize(Action? callback)
    {
    }

    public void Initialize()
    {
    }

    public void DeInitialize()
    {
    }

    public void InitPhase(InitPriority phase)
    {
    }

    public void ExtendPark(ExtendParkResponse response) => Extensions.Add(response);

    public IEnumerator LoadLevels()
    {
        // Makes the method an iterator that ends at once, so a caller can run it like any
        // coroutine.
        yield break;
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
