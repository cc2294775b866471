/*
 * Tests ResourceManager with the test class itself as loader "disk" and type handler "sound". Its
 * LoadResource notes name and location in _loaded and leaves the definition in Loading, so no
 * resource finishes by itself; a test sets Loaded by hand where one should count as done. Read
 * wraps resource elements in a root element and feeds them to the manager.
 */
using System.Collections;

namespace Tuppets.Core.Tests;

public class ResourceManagerTests : IResourceLoader, IResourceTypeHandler
{
    private readonly ResourceManager _resources = new();
    private readonly List<string> _loaded = [];

    public ResourceManagerTests()
    {
        _resources.AddResourceLoader("disk", this);
        _resources.AddResourceTypeHandler("sound", this);
    }

    [Fact]
    public void Preloads_and_earlier_requests_are_loaded_when_a_manifest_names_them()
    {
        Assert.True(_resources.IsPreloadDone);
        // The name is still unknown, yet the request is accepted and remembered until Read names
        // the drum.
        Assert.True(_resources.LoadResource("drum"));
        Read("<resource name='drum' url='Sounds/drum' loader='disk' type='sound'/>"
            + "<resource name='horn' url='Sounds/horn' loader='disk' type='sound'/>"
            + "<resource url='gong' loader='disk' type='sound' preload=' TRUE '/>");

        // The drum is loaded for the earlier request and the gong for its preload, whose value may
        // have spaces and capitals. The horn is only registered. Without a name attribute, the
        // gong goes by its url.
        Assert.Equal(["drum from Sounds/drum", "gong from gong"], _loaded);
        Assert.False(_resources.IsPreloadDone);
        _resources.GetResourceDefinition("gong")!.state = ResourceState.Loaded;
        Assert.True(_resources.IsPreloadDone);
        // The drum is already in Loading, so a further request starts nothing and gives false; the
        // horn has not been started yet.
        Assert.False(_resources.LoadResource("drum"));
        Assert.True(_resources.LoadResource("horn"));
        Assert.Null(_resources.GetResourceDefinition("flute"));
    }

    [Fact]
    public void Naming_a_resource_again_loads_it_again()
    {
        const string gong = "<resource name='gong' loader='disk' type='sound' preload='true'/>";
        Read(gong);
        _resources.GetResourceDefinition("gong")!.state = ResourceState.Loaded;
        // The second reading discards the Loaded state set above, so the gong is requested anew
        // and the preload is open again.
        Read(gong);
        Assert.Equal(2, _loaded.Count);
        Assert.False(_resources.IsPreloadDone);
    }

    /// <summary>
    /// In the third case the type is sound, which is registered, but the word scatter in the name
    /// makes the manager look for multispriteSpritesheet, and that is the key reported as missing.
    /// </summary>
    [Theory]
    [InlineData("<resource name='x' loader='disk' type='smell' preload='true'/>", typeof(KeyNotFoundException), "smell")]
    [InlineData("<resource name='x' loader='cave' type='sound' preload='true'/>", typeof(KeyNotFoundException), "cave")]
    [InlineData("<resource name='a scatter' loader='disk' type='sound' preload='true'/>", typeof(KeyNotFoundException), "multispriteSpritesheet")]
    [InlineData("<resource name='x' loader='disk' type='sound' preload='maybe'/>", typeof(FormatException), "maybe")]
    public void Faults_in_a_manifest_are_named(string resource, Type fault, string named)
    {
        var error = Assert.Throws(fault, () => Read(resource));
        Assert.Contains(named, error.Message);
    }

    [Fact]
    public void Manifests_give_each_element_to_its_loader()
    {
        var manifests = new Resources.ManifestLoader(new XmlGraphSerializerFactory());
        manifests.AddLoader("resources", _resources);
        var manifest = "<manifest><smells/><resources><resource name='gong' loader='disk' type='sound' preload='true'/></resources></manifest>"u8.ToArray();
        // The work is done within the first MoveNext, which returns false because there is nothing
        // to wait for. The smells element has no loader and is passed over.
        Assert.False(manifests.Handle(new ResourceDefinition(), manifest).MoveNext());
        Assert.Single(_loaded);
        Assert.Throws<ArgumentException>("data", () => manifests.Handle(new ResourceDefinition(), 5).MoveNext());
    }

    void IResourceLoader.LoadResource(ResourceDefinition def)
    {
        // The manager must have set the type handler before it calls the loader.
        Assert.Same(this, def.typeHandler);
        _loaded.Add($"{def.name} from {def.location}");
        def.state = ResourceState.Loading;
    }

    IEnumerator IResourceTypeHandler.Handle(ResourceDefinition def, object? data) => throw new NotSupportedException();

    private void Read(string resources) => _resources.Load(new XmlGraphSerializerFactory().CreateSerializer("resources", $"<resources>{resources}</resources>"));
}
