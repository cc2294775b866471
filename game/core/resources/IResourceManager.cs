namespace Tuppets.Core;

public interface IResourceManager
{
    ResourceDefinition? GetResourceDefinition(string name);

    /// <summary>Starts loading. A name that no manifest has named yet is loaded as soon as one does.</summary>
    /// <returns>False when the resource is loaded or being loaded already.</returns>
    bool LoadResource(string name);

    void AddResourceLoader(string location, IResourceLoader loader);

    void AddResourceTypeHandler(string type, IResourceTypeHandler handler);

    /// <summary>Whether everything marked for loading at the start is there.</summary>
    bool IsPreloadDone { get; }
}
