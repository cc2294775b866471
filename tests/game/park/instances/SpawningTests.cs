/*
 * Tests that spawning many objects is spread over several frames and still creates each one that
 * can be created. The test steps the iterator by hand and collects what it yields, while a park
 * manager with a false clock makes the work seem slow.
 */
using Engine;
using Tuppets.App;
using Tuppets.Core;

namespace Tuppets.Park.Tests;

public sealed class SpawningTests : IDisposable
{
    private readonly ParkGate _gate = new();

    public void Dispose() => _gate.Dispose();

    [Fact]
    public void Long_work_gives_frames_back_and_forgets_nobody()
    {
        _gate.LoadOwn();
        var manager = new SlowManager(_gate);
        // Nine records, of which the one with index 4 has no template. It is passed over and the
        // rest go on, so eight entities remain.
        var records = Enumerable.Range(0, 9).Select(i => new VOBuilding { id = i, building_id = i == 4 ? "unknown" : "hut", Scale = 1 });
        var steps = manager.SpawnObjects(records, _gate.Session.Services.GetService<IFactoryManager>());
        List<object?> rests = [];
        while (steps.MoveNext())
            rests.Add(steps.Current);
        // Two objects fit between two frames.
        Assert.Equal([Wait.EndOfFrame, Wait.EndOfFrame, Wait.EndOfFrame, null], rests);
        Assert.Equal(8, manager.Entities.GetEntities().Count());
    }

    /// <summary>
    /// The public constructor makes the entity manager and hands it to the primary one, so that the
    /// base class and the Entities property share the same object.
    /// </summary>
    private sealed class SlowManager(ParkGate gate, SilentEntityManager entities) : TuppetsParkManager(
        gate.Session.Services.GetService<IGameEntityFactory>(), gate.Session.Bus, gate.Session.Services.GetService<ParkService>(), entities,
        gate.Session.Services.GetService<IUserManager>(), gate.Parks.Own.PathNetwork, gate.Session.StartUp, gate)
    {
        private double _time;

        public SlowManager(ParkGate gate)
            : this(gate, new SilentEntityManager(gate.Session.Bus))
        {
        }

        public SilentEntityManager Entities => entities;

        /// <summary>Each look at the clock takes a while.</summary>
        protected override double RealTime => _time += 0.02;
    }
}
