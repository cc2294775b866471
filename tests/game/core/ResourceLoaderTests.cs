/*
 * Loads real files from a temporary folder through the resource loaders, type handlers and
 * repositories, in a World that has this folder as its resource path. Write puts a file there;
 * Load registers a definition, loads it and checks the state it ends in. _announced collects the
 * SpriteName of each ResourceMessage in order, which shows what was stored. Dispose ends the world
 * before it deletes the folder.
 */
using System.IO;
using System.IO.Compression;
using Engine;
using Tuppets.Faith;

namespace Tuppets.Core.Tests;

public sealed class ResourceLoaderTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("resources").FullName;
    private readonly World _world;
    private readonly MessageBus _bus = new();
    private readonly ResourceManager _resources = new();
    private readonly PrefabRepository _prefabs;
    private readonly CavePartsRepository _parts;
    private readonly List<string> _announced = [];

    public ResourceLoaderTests()
    {
        _world = new World(new WorldSettings { Resources = [_folder] });
        _prefabs = new PrefabRepository(_bus);
        _parts = new CavePartsRepository(_bus, _resources);
        var loaders = new SceneObject("loaders");
        _resources.AddResourceLoader("resources", loaders.Add<ResourcesResourceLoader>());
        _resources.AddResourceLoader("allresources", loaders.Add<AllResourcesResourceLoader>());
        _resources.AddResourceTypeHandler("prefab", new PrefabTypeHandler(_prefabs));
        _resources.AddResourceTypeHandler("textures", new TexturesTypeHandler(_parts));
        _ = _bus.Subscribe<ResourceMessage>(message => _announced.Add(message.SpriteName));
    }

    public void Dispose()
    {
        _world.Dispose();
        Directory.Delete(_folder, true);
    }

    [Fact]
    public void Templates_get_names_by_the_way_they_are_loaded()
    {
        Write("Prefabs/Huts/hut.xml", "<object/>"u8.ToArray());
        Write("Prefabs/Huts/tent.xml", "<object/>"u8.ToArray());
        // A location is given without the file's extension. Loaded singly, the template is
        // announced under the definition's name and its own, as home.hut; loaded as a folder, each
        // file goes by its bare name, as hut and tent.
        Load(new ResourceDefinition { name = "home", loader = "resources", type = "prefab", location = "Prefabs/Huts/hut" }, ResourceState.Loaded);
        Load(new ResourceDefinition { name = "all", loader = "allresources", type = "prefab", location = "Prefabs/Huts" }, ResourceState.Loaded);
        Assert.Equal(["home.hut", "hut", "tent"], _announced);
        Assert.Equal("tent", _prefabs.GetEntry("tent").Name);
        var error = Assert.Throws<KeyNotFoundException>(() => _prefabs.GetEntry("cave"));
        Assert.Equal("Key cave not found", error.Message);
    }

    [Fact]
    public void Bundles_give_their_pictures_and_can_be_loaded_again()
    {
        using var zip = new MemoryStream();
        // The archive has to be closed before ToArray is called, because ZipArchive writes its
        // directory of entries only when disposed. That also closes the memory stream, but ToArray
        // still works on a closed one.
        using (var archive = new ZipArchive(zip, ZipArchiveMode.Create))
        {
            using var picture = archive.CreateEntry("parts/hunt_1.png").Open();
            picture.Write(new Texture(2, 3).Encode());
        }
        // In this test the {0} of the bundle's location stands for Android, so the file has to lie
        // in that folder.
        Write("Bundles/Android/hunt.bytes", zip.ToArray());
        var bundle = new ResourceDefinition { name = "caveparts_hunt", loader = "resources", type = "textures", location = "Bundles/{0}/hunt", isAssetBundle = true };
        _parts.LoadTheme(PaintingThemes.Hunt);
        _parts.LoadTheme(PaintingThemes.Hunt);
        _resources.RegisterResource(bundle);
        // A bundle ends as Unloaded, not Loaded like the templates, and its pictures remain
        // available from the repository afterwards.
        Load(bundle, ResourceState.Unloaded);
        Assert.Equal(["hunt_1", "hunt_1"], _announced);
        // The picture was made as Texture(2, 3), so a height of 3 shows that it came through
        // encoding, zip and decoding with its size intact.
        Assert.Equal(3, _parts.GetEntry("hunt_1").Height);
    }

    [Fact]
    public void A_missing_resource_stores_nothing()
    {
        Load(new ResourceDefinition { name = "a", loader = "resources", type = "prefab", location = "nowhere" }, ResourceState.Loaded);
        // A missing file raises no error: each definition ends in the same state as after a
        // successful load of its kind. Only the absence of announcements tells the difference.
        Load(new ResourceDefinition { name = "b", loader = "resources", type = "textures", location = "nowhere", isAssetBundle = true }, ResourceState.Unloaded);
        Assert.Empty(_announced);
    }

    [Theory]
    [InlineData(true, "Log: a|Warning: b|Error: c")]
    [InlineData(false, "")]
    public void Only_developers_find_the_games_texts_in_the_engines_log(bool isDevelopment, string expected)
    {
        // The logger is added after this world is made, and the texts are read from this world's
        // log, not from that of the _world field.
        using var world = new World(new WorldSettings { IsDevelopment = isDevelopment });
        new SceneObject("logger").Add<EngineLogger>();
        var written = new List<string>();
        world.Log.Written += (text, _, kind) => written.Add($"{kind}: {text}");
        Logger.Log("a", LogLevel.Trace);
        Logger.Log("b", LogLevel.Warning);
        Logger.Log("c", LogLevel.Error);
        // Level 7 writes nothing even in development, so the expected text ends with the error.
        // Trace appears as the engine's kind Log.
        Logger.Log("d", (LogLevel)7);
        Assert.Equal(expected, string.Join('|', written));
    }

    private void Load(ResourceDefinition def, ResourceState expected)
    {
        _resources.RegisterResource(def);
        // The state is checked right after this call, with no frames in between, so loading has to
        // finish within it.
        Assert.True(_resources.LoadResource(def.name));
        Assert.Equal(expected, def.state);
    }

    private void Write(string path, byte[] bytes)
    {
        var file = Path.Combine(_folder, path);
        // WriteAllBytes does not create missing folders, so they are made first.
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllBytes(file, bytes);
    }
}
