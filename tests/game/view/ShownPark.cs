/*
 * Builds a park whose scene templates come from a temporary folder, so that tests can check which
 * templates are shown for an entity. The constructor starts a world with that folder among its
 * resources and registers the services before it creates the renderer. A test then writes
 * templates with AddTemplate, puts objects in with Add and reads the result with Seen. Errors from
 * the world's log gather in Faults, which a test has to check itself, as Dispose doesn't.
 */
using System.IO;
using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Park.Tests;

namespace Tuppets.View.Tests;

/// <summary>The player's own park with everything that shows it, and scene templates that a test writes.</summary>
public sealed class ShownPark : IDisposable
{
    /// <summary>
    /// Given to the world as a resource folder, so a file written here can be loaded by its name
    /// without the extension.
    /// </summary>
    private readonly string _folder = Directory.CreateTempSubdirectory("shown").FullName;

    public ShownPark()
    {
        Own = new OwnPark(new WorldSettings { Resources = [_folder], Assemblies = [typeof(ParkRenderComponent).Assembly], Seed = 1 });
        World.Log.Written += (text, stack, kind) =>
        {
            if (kind is LogKind.Error or LogKind.Exception)
                Faults.Add(text);
        };
        var services = Own.Session.Services;
        Templates = new PrefabRepository(Own.Session.Bus);
        services.RegisterInstance<PrefabRepository>(null, Templates);
        services.RegisterInstance<IGameObjectPool>(null, new GameObjectPool(Templates));
        services.RegisterInstance<GameComponentRepository>(null, Components);
        services.RegisterInstance<IResourceManager>(null, new ResourceManager());
        services.RegisterInstance<IUpdater>(null, Updater);
        Renderer = new SceneObject("objects").Add<ParkRenderComponent>();
        // Look refers to "one" unless told otherwise, so a test needs a component of its own only
        // for another visual object.
        Components.Add("one", Component("body"));
    }

    public OwnPark Own { get; }

    public World World => Own.Session.World;

    public IMessageBus Bus => Own.Session.Bus;

    public PrefabRepository Templates { get; }

    public GameComponentRepository Components { get; } = new();

    public ApplicationUpdater Updater { get; } = new();

    public ParkRenderComponent Renderer { get; }

    public List<string> Faults { get; } = [];

    public static GameObjectComponentDefinition Component(string visualObject, float offsetX = 0.5f, float offsetY = -0.5f) => new()
    {
        visualObjects = [new() { id = visualObject, elements = [new() { type = "prefab", offsetX = offsetX, offsetY = offsetY }] }],
    };

    /// <summary>
    /// The id joins skin and state, and a null state adds nothing: "red" with "open" gives
    /// "redopen", "red" alone gives "red".
    /// </summary>
    public static GameObjectComponentRef Look(string skin, string? state = null, string compref = "one", string pack = "") =>
        new() { id = skin + state, type = "object", compref = compref, skin = skin, state = state, resourcePack = pack };

    /// <summary>Brings a scene template as a resource would.</summary>
    public Template AddTemplate(string name, string xml = "<object/>")
    {
        var file = Path.Combine(_folder, name + ".xml");
        // The name may hold folders: for "a/b" the folder "a" must exist before the file can be
        // written.
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, xml);
        var template = World.Assets.Load<Template>(name)!;
        Templates.Add(name, template);
        return template;
    }

    /// <summary>An object on so many cells that isn't in the park yet.</summary>
    public GameEntity Make(int x, int y, int width, int height, params GameObjectComponentRef[] looks)
    {
        var look = new MeshRenderModule(Bus) { SpriteName = "thing", Layer = SilentEntityManager.LAYER_GAME_OBJECT };
        // The render module gets one state for each look and the definition below gets the looks
        // themselves, so both speak of the same states.
        foreach (var reference in looks)
            look.AddStateInfo(new MeshRenderInfo { RenderState = reference.state });
        var entity = new GameEntity { Renderer = look };
        entity.Spatial = new SpatialModule(entity);
        entity.Spatial.Init(x, y, new CellSet(0, 0, width, height, 0, 1), 0);
        entity.AddModule(new SpatialStatePublisherModule(Bus));
        entity.AddModule(new GameObjectDefinition { Components = [.. looks] });
        return entity;
    }

    /// <summary>
    /// Runs a frame after adding, so that the renderer can react before a test looks. To change the
    /// entity before it enters the park, use Make.
    /// </summary>
    public GameEntity Add(int x, int y, int width, int height, params GameObjectComponentRef[] looks)
    {
        var entity = Make(x, y, width, height, looks);
        Own.Own.EntityManager.AddEntity(entity);
        Step();
        return entity;
    }

    public void Step()
    {
        // The world and the updater get the same slice of time, the world first.
        World.Step(1 / 30f);
        Updater.Update(1 / 30f);
    }

    /// <summary>Names of the templates that show the entity now.</summary>
    public string Seen(GameEntity entity) => string.Join(' ', (Renderer.GetGameObjectByEntity(entity)?.AllBelow<VisualElementComponent>() ?? [])
        .SelectMany(element => element.Object.Children).Select(instance => instance.Name));

    public void Dispose()
    {
        // The world ends before its resource folder is deleted from under it.
        Own.Dispose();
        Directory.Delete(_folder, true);
    }
}
