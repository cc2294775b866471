/*
 * Parses manifest text and passes it to the loaders registered by element name, so these must be
 * added before a manifest is loaded. LoadManifest takes the text directly; Handle does the same
 * for a manifest that arrives as a resource.
 */
using System.Collections;
using System.Text;
using Engine;
using Tuppets.Core;

namespace Resource;

/// <summary>Reads the content manifests: the main one, and those that it names as resources.</summary>
public class ManifestLoader(IGraphSerializerFactory graphSerializerFactory) : IManifestLoader, IResourceTypeHandler
{
    private readonly LoaderCollection _manifestLoaders = new();

    public void AddLoader(string elementName, IGraphLoader loader) => _manifestLoaders.AddLoader(elementName, loader);

    public void LoadManifest(string data) => _manifestLoaders.Load(graphSerializerFactory.CreateSerializer("manifest", data));

    public IEnumerator Handle(ResourceDefinition def, object? data)
    {
        // Bytes are read as UTF-8. Null or any other type throws here.
        LoadManifest(data switch
        {
            string text => text,
            TextAsset asset => asset.Text,
            _ => Encoding.UTF8.GetString((byte[])data!),
        });
        // Makes the method an iterator: the manifest is loaded only when the caller takes the
        // first step.
        yield break;
    }
}
