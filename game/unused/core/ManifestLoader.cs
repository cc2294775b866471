/*
 * Passes manifest text to the loaders registered by element name. Data arrive either directly
 * through LoadManifest or as a loaded resource through Handle, which first makes text of them.
 * Loaders must be added before the manifest that needs them is loaded.
 */
using System.Collections;
using System.Text;
using Tuppets.Core;

namespace Resources;

/// <summary>Reads manifests that come as text or ASCII bytes.</summary>
public class ManifestLoader(IGraphSerializerFactory factory) : IManifestLoader, IResourceTypeHandler
{
    private readonly LoaderCollection _loaders = new();

    public void AddLoader(string elementName, IGraphLoader loader) => _loaders.AddLoader(elementName, loader);

    public void LoadManifest(string data) => _loaders.Load(factory.CreateSerializer("manifest", data));

    /// <summary>
    /// An iterator: nothing is loaded, and wrong data throw nothing, until the caller takes the
    /// first step.
    /// </summary>
    public IEnumerator Handle(ResourceDefinition def, object? data)
    {
        LoadManifest(data switch
        {
            string text => text,
            byte[] bytes => Encoding.ASCII.GetString(bytes),
            _ => throw new ArgumentException("wrong type of data", nameof(data)),
        });
        yield break;
    }
}
