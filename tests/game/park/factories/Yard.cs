/*
 * Sets up an own park with a real factory manager, so that tests can create entities from
 * templates and layouts of their own. Define adds a layout and can be chained; Build does all the
 * steps for one building at once. Disposing the yard disposes the park.
 */
using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Ui;

namespace Tuppets.Park.Tests;

/// <summary>The own park with all factories, and templates and layouts that a test writes down.</summary>
public sealed class Yard : IDisposable
{
    /// <summary>
    /// The ground is added before the path network is initialized. One manager is registered under
    /// both interfaces, so whoever asks for either gets the same templates.
    /// </summary>
    public Yard()
    {
        var services = Park.Session.Services;
        Park.Territory.Add("Level01", 0, 0, 60, 60);
        Park.Own.PathNetwork.Init();
        Factories = new TuppetsFactoryManager(Park.Session.Bus, Park, services.GetService<IBatchManager>(), new Silence());
        services.RegisterInstance<IFactoryManager>(null, Factories);
        services.RegisterInstance<IInitializableFactoryManager>(null, Factories);
    }

    public OwnPark Park { get; } = new();

    public TuppetsFactoryManager Factories { get; }

    public PathNetwork Paths => Park.Current.PathNetwork;

    /// <param name="inner">Elements of the layout; by default two cells by two.</param>
    public Yard Define(string type, string id, string inner = """<occupation><rect x="0" y="0" width="2" height="2"/></occupation>""")
    {
        // The type goes both into the call and into the XML, which keeps the two in agreement.
        Factories.ConditionallyAddGameObjectDefinition(type, id, GameObjectReaderTests.Read($"""<gameobject type="{type}">{inner}</gameobject>"""));
        return this;
    }

    /// <summary>
    /// Fills in what the caller leaves out: template id "hut", and a record "b1" at cell (10, 10)
    /// with scale 1. Values that are already set are kept, but the template and record passed in
    /// are changed themselves.
    /// </summary>
    public GameEntity Build(VOBuildingTemplate template, VOBuilding? record = null, string? inner = null)
    {
        template.id ??= "hut";
        _ = inner == null ? Define("building", template.id) : Define("building", template.id, inner);
        // HandlePrototypes ignores a new set while it holds an older one, so the templates are
        // cleared first.
        Factories.ClearProtoypes();
        Factories.HandlePrototypes(new GetGamePrototypesResponse { buildings = [template] });
        record ??= new VOBuilding { id = "b1", cell_x = 10, cell_y = 10, Scale = 1 };
        record.building_id ??= template.id;
        return Factories.CreateEntityAndAdd(record)!;
    }

    public void Dispose() => Park.Dispose();

    private sealed class Silence : ISoundManager
    {
        public void PlaySound(string name, SoundSource? source = null, bool ignoreAlreadyPlaying = false)
        {
        }

        public void SetDefaultAudioSource(SoundSource source)
        {
        }
    }
}
