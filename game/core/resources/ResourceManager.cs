/*
 * Turns the resource elements of a manifest into definitions, kept by name, and loads them on
 * request. A request finds the definition, attaches the handler of its type and passes it to the
 * loader it names. A name requested too early is remembered and loaded on registration. Loaders
 * and handlers must therefore be there before a manifest that preloads resources is read, or the
 * lookups throw.
 */
namespace Tuppets.Core;

/// <summary>The resources of all content manifests, with the loaders that fetch and the handlers that receive them.</summary>
public class ResourceManager : IGraphLoader, IResourceManager
{
    private readonly Dictionary<string, ResourceDefinition> _resources = [];
    private readonly Dictionary<string, IResourceLoader> _loaders = [];
    private readonly Dictionary<string, IResourceTypeHandler> _typeHandlers = [];
    private readonly HashSet<string> _unknownRequestedResources = [];

    /// <summary>
    /// Also true while no definition asks for preloading, so before any manifest is read.
    /// </summary>
    public bool IsPreloadDone => _resources.Values.All(def => !def.preload || def.state == ResourceState.Loaded);

    public void Load(IGraphSerializer element)
    {
        foreach (var node in element.GetChildNodes("resource"))
            RegisterResource(Read(node));
    }

    public ResourceDefinition? GetResourceDefinition(string name)
    {
        if (!_resources.TryGetValue(name, out var def))
            return null;
        // Looked up at each call, so a handler may be added after the definition, or replaced.
        def.typeHandler = _typeHandlers.TryGetValue(def.type, out var handler)
            ? handler
            : throw new KeyNotFoundException($"No type handler '{def.type}' for resource '{name}'");
        return def;
    }

    public bool LoadResource(string name)
    {
        var def = GetResourceDefinition(name);
        if (def == null)
        {
            _unknownRequestedResources.Add(name);
            return true;
        }
        // The state is only read here; the loader has to move it on, or a second request would
        // load again.
        if (def.state != ResourceState.Unloaded)
            return false;
        if (!_loaders.TryGetValue(def.loader, out var loader))
            throw new KeyNotFoundException($"No loader '{def.loader}' for resource '{name}'");
        loader.LoadResource(def);
        return true;
    }

    public void AddResourceLoader(string location, IResourceLoader loader) => _loaders[location] = loader;

    public void AddResourceTypeHandler(string type, IResourceTypeHandler handler) => _typeHandlers[type] = handler;

    public void RegisterResource(ResourceDefinition def)
    {
        // A later definition of the same name replaces the earlier one.
        _resources[def.name] = def;
        def.state = ResourceState.Unloaded;
        // Remove stands first so that the name leaves the waiting set even when the definition is
        // preloaded anyway.
        if (_unknownRequestedResources.Remove(def.name) || def.preload)
            LoadResource(def.name);
    }

    private static ResourceDefinition Read(IGraphSerializer node)
    {
        var def = new ResourceDefinition
        {
            @base = node.HasAttribute("base") ? node.GetAttribute("base", "") : null,
            name = node.GetAttribute("name", node.GetAttribute("url", "")),
            loader = node.GetAttribute("loader", ""),
            type = node.GetAttribute("type", ""),
            location = node.GetAttribute("url", ""),
            preload = bool.Parse(node.GetAttribute("preload", "false")),
            isAssetBundle = bool.Parse(node.GetAttribute("assetbundle", "false")),
            lowMem = bool.Parse(node.GetAttribute("lowmem", "true")),
        };
        // The name overrides the type given in the manifest: "scatter_1" gets this type whatever
        // its element says.
        if (def.name.Contains("scatter"))
            def.type = "multispriteSpritesheet";
        return def;
    }
}
