/*
 * Takes loaders by element name and a manifest as text.
 */
namespace Tuppets.Core;

public interface IManifestLoader
{
    void AddLoader(string elementName, IGraphLoader loader);

    void LoadManifest(string data);
}
