using System.Collections;
using System.Diagnostics;
using Engine;
using Tuppets.Core;
using Tuppets.Ui;
using Tuppets.Villagers;

namespace Tuppets.Park;

// The routines that build a park. A record that can't be built is left out and logged; the park is complete without it.
public partial class TuppetsParkManager
{
    /// <summary>Seconds of work after which a frame is drawn.</summary>
    public const float MAX_BLOCKING_TIME = 0.05f;

    /// <summary>Until the clouds have left new land, and a moment to look at it.</summary>
    private const float UnveilingSeconds = 6;

    private double _slowTime;

    /// <summary>Seconds of the real clock, which goes on within a frame.</summary>
    protected virtual double RealTime => World.Current.Settings switch
    {
        { IsRepeatable: false } => (double)Stopwatch.GetTimestamp() / Stopwatch.Frequency,
        { IsSlow: true } => _slowTime++,
        _ => 0,
    };

    /// <summary>Builds the objects, with a frame between whenever it takes long, and one at the end.</summary>
    /// <param name="mustWait">While it holds, nothing is built.</param>
    public IEnumerator SpawnObjects(IEnumerable<VOParkObject> objects, IFactoryManager factoryManager, Func<bool>? mustWait = null)
    {
        Logger.ResetTime();
        var lastFrameTime = RealTime;
        var (session, count) = (Session, 0);
        foreach (var record in objects)
        {
            for (var isTired = RealTime - lastFrameTime > MAX_BLOCKING_TIME; isTired || mustWait?.Invoke() == true; isTired = false)
            {
                yield return Wait.EndOfFrame;
                if (session != Session)
                    yield break;
                lastFrameTime = RealTime;
            }
            if (Guard.Run(NameOf(record), () => Spawn(factoryManager.CreateEntity(record))))
                count++;
        }
        Logger.TimeLog($"spawnObjects {objects.GetType().Name} count: {count}");
        yield return null;
    }

    private static string NameOf(VOParkObject? record) => record == null ? "an empty record" : $"{record.GetType().Name} {record.id}";

    private void Spawn(GameEntity? entity)
    {
        if (entity != null)
            _entityManager.AddEntity(entity);
    }

    private IEnumerator HandleCompleteParkCoroutine(GetCompleteParkOfUserResponse response, Action? callback)
    {
        var session = Session;
        base.HandleCompletePark(response, callback);
        yield return null;
        if (session != Session)
            yield break;
        LogTime(1);
        yield return LoadLevels();
        if (session != Session)
            yield break;
        LogTime(2);
        var factories = ServiceLocator.Get<IFactoryManager>();
        foreach (var package in response.park.GetAllObjectsPackageWise().ToArray())
        {
            yield return SpawnObjects(package, factories);
            if (session != Session)
                yield break;
        }
        LogTime(3);
        SpawnVillagers(response.park, factories.GetWorkerFactory());
        LogTime(4);
        Guard.Run("a part that hears of the park", () => _bus.Publish(new ParkMessage(this, response.park)));
        if (callback != null)
            Guard.Run("the end of the park switch", callback);
        yield return Wait.EndOfFrame;
        LogTime(5);
        Guard.Run("a part that hears of the complete park", () => _bus.Publish(new CompleteParkHandledMessage(this)));
        _bus.Publish(new HideLoadingScreenMessage(this));
        yield return null;
    }

    private void SpawnVillagers(VOPark park, WorkerFactory workers)
    {
        foreach (var villager in park.Employees)
            Guard.Run($"villager {villager?.id}", () =>
            {
                var entity = workers.CreateEntity(villager!.Gender.ToString().ToLowerInvariant(), _pathNetwork, villager);
                _entityManager.AddEntity(entity);
                workers.MoveWorker(entity.GetModule<EmployeeDataProvider>()!);
            });
    }

    private IEnumerator HandleParkExtensionCoroutine(ExtendParkResponse response)
    {
        var session = Session;
        var parks = ServiceLocator.Get<IInstanceManager>();
        // During a visit the levels of the friend's park are shown; the return loads all of the own ones.
        if (parks.IsOwn)
            yield return levelLoader.Load(response.ExtensionId);
        while (session == Session && IsAway())
            yield return null;
        var factories = ServiceLocator.Get<IFactoryManager>();
        if (session == Session)
        {
            // Animals look for room elsewhere when their own ground is closed.
            ServiceLocator.Get<IExtensionManager>().SetPark(ParkData!);
            yield return SpawnObjects([.. response.GetAllObjectsPackageWise().SelectMany(package => package)], factories, IsAway);
        }
        while (session == Session && IsAway())
            yield return null;
        if (session == Session)
        {
            _bus.Publish(new HoldPopupsMessage(this, UnveilingSeconds));
            _bus.Publish(new ParkExtendedMessage(this, ParkData!, response.ExtensionId));
        }

        // Factories and listeners work on the park that is shown.
        bool IsAway() => !parks.IsOwn || parks.Switching;
    }

    private static void LogTime(int step)
    {
        var time = World.Current.Time;
        Logger.Log(FormattableString.Invariant($"HandleCompleteParkCallback time{step}: {time.RealNow} {time.FrameCount}"));
    }
}
