/*
 * Checks the pool that reuses scene objects and the loader that hands the parts of a manifest to
 * their readers. The pool gets its templates from a repository filled with one small object,
 * "hut", read from XML in memory. Instances travel from GetPrefabInstance to the test and back
 * through ReturnPrefabInstanceToPool, which switches them off until they are asked for again.
 */
using System.Text;
using Engine;
using Tuppets.Core;

namespace Tuppets.App.Tests;

public sealed class GameObjectPoolTests : IDisposable
{
    private readonly Session _session = new();
    private readonly GameObjectPool _pool;

    public GameObjectPoolTests()
    {
        var templates = new PrefabRepository(_session.Bus);
        // The template calls its object "any", but instances must bear the key "hut" under which
        // it was added.
        var file = new AssetFile("hut.xml", "hut.xml", () => Encoding.UTF8.GetBytes("<object name=\"any\"/>"));
        templates.Add("hut", _session.World.Assets.Read<Template>(file));
        _pool = new GameObjectPool(templates);
    }

    public void Dispose() => _session.Dispose();

    [Fact]
    public void What_was_given_back_is_handed_out_again()
    {
        var first = _pool.GetPrefabInstance("hut");
        var second = _pool.GetPrefabInstance("hut");
        // The first was not given back yet, so the pool has to make another one.
        Assert.NotSame(first, second);
        Assert.Equal("hut", first.Name);
        _pool.ReturnPrefabInstanceToPool(first);
        Assert.False(first.ActiveInHierarchy);
        Assert.Same(first, _pool.GetPrefabInstance("hut"));
        Assert.True(first.ActiveInHierarchy);

        _pool.ReturnPrefabInstanceToPool(first);
        // Destroyed while it lies in the pool: after the next frame the pool must pass over it and
        // make a new one.
        first.Destroy();
        _session.World.Step(0.1f);
        Assert.NotSame(first, _pool.GetPrefabInstance("hut"));

        _pool.ReturnPrefabInstanceToPool(second);
        // Drops the waiting instances but not the template, so "hut" can still be made afterwards.
        _pool.DestroyPrefabPool("hut");
        Assert.NotSame(second, _pool.GetPrefabInstance("hut"));
        Assert.Equal("Key shed not found", Assert.Throws<KeyNotFoundException>(() => _pool.GetPrefabInstance("shed")).Message);
    }

    [Fact]
    public void A_manifest_comes_as_text_or_as_bytes()
    {
        var found = new List<string>();
        var loader = new Resource.ManifestLoader(new XmlGraphSerializerFactory());
        loader.AddLoader("huts", new Reader(found));
        var definition = new ResourceDefinition { typeHandler = loader };
        // No loader is registered for "sheds", so that element is passed over without stopping
        // "huts". The "ö" shows that text and UTF-8 bytes lead to the same name.
        const string manifest = "<manifest><sheds/><huts name=\"Höhle\"/></manifest>";
        definition.RunHandler(manifest);
        definition.RunHandler(Encoding.UTF8.GetBytes(manifest));
        Assert.Equal(["Höhle", "Höhle"], found);
        // A different root element is refused rather than read as an empty manifest.
        Assert.ThrowsAny<Exception>(() => definition.RunHandler("<other/>"));
    }

    private sealed class Reader(List<string> found) : IGraphLoader
    {
        public void Load(IGraphSerializer element) => found.Add(element.GetAttribute("name", ""));
    }
}
