using System.Diagnostics;
using System.IO;
using Newtonsoft.Json.Linq;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Server;

namespace Tuppets.Tools;

/// <summary>How long a large park takes to load, and a tick of its time.</summary>
public sealed class ParkMeasure : IMeasure
{
    private const int Objects = 2000;
    private const int Ticks = 200;

    private static readonly (string List, string Key, string Template)[] _kinds =
    [
        ("decoration", "decoration_id", "deco_torch"), ("buildings", "building_id", "building_grass_hut"), ("material_suppliers", "material_supplier_id", "rockpile"),
        ("buildings", "building_id", "building_workbench"), ("fields", "field_id", "plot_field_small"),
    ];

    public string Name => "park";

    public IEnumerable<Measured> Run()
    {
        var folder = Directory.CreateTempSubdirectory("measure").FullName;
        try
        {
            using var server = ServerHost.Start(new ServerSettings { DatabaseFile = Path.Combine(folder, "parks.db"), Log = _ => { } });
            var player = "";
            Play(folder, server, _ => player = PlayerId());
            server.Change(player, documents =>
            {
                for (var i = 0; i < Objects; i++)
                {
                    var (list, key, template) = _kinds[i % _kinds.Length];
                    var id = $"m{i}";
                    documents.Documents.Add(list, id, new JObject { ["_id"] = id, [key] = template, ["cell_x"] = 70 + i % 38, ["cell_y"] = 86 + i / 38 % 36, ["scale"] = 1 });
                }
            });
            var ticks = new double[Ticks];
            var loading = Play(folder, server, simulator =>
            {
                var count = ServiceLocator.Get<IInstanceManager>().Own.EntityManager.GetEntities().Count();
                if (count < Objects)
                    throw new InvalidOperationException($"Only {count} objects stand in the park.");
                for (var i = 0; i < Ticks; i++)
                {
                    var start = Stopwatch.GetTimestamp();
                    simulator.TimedUpdate(3);
                    ticks[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
                }
            });
            Array.Sort(ticks);
            yield return new Measured($"a park of {Objects} objects, from request to the end of loading", loading, "s", 2);
            yield return new Measured("a tick of its time", ticks[Ticks / 2], "ms", 2);
        }
        finally
        {
            Directory.Delete(folder, true);
        }
    }

    internal static string PlayerId() => ServiceLocator.Get<IUserManager>().User.Id;

    /// <returns>Seconds from the moment when the templates were there.</returns>
    internal static double Play(string folder, ServerHost server, Action<ParkSimulator> whenLoaded)
    {
        using var world = HeadlessGame.Open(folder, server.Endpoint);
        world.Step(0);
        var isLoaded = false;
        _ = ServiceLocator.Get<IMessageBus>().Subscribe<CompleteParkHandledMessage>(_ => isLoaded = true);
        var parks = ServiceLocator.Get<IInstanceManager>();
        Until(() => parks.Own.ParkManager.IsInitialized);
        var start = Stopwatch.GetTimestamp();
        Until(() => isLoaded);
        var seconds = Stopwatch.GetElapsedTime(start).TotalSeconds;
        Until(() => ServiceLocator.Get<IInitializer>().AllInitialized);
        whenLoaded(ServiceLocator.Get<ParkSimulator>());
        return seconds;

        void Until(Func<bool> holds)
        {
            while (!holds())
                world.Step(1 / 30f);
        }
    }
}
