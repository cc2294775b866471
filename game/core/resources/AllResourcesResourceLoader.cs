using Engine;

namespace Tuppets.Core;

/// <summary>Loads all that a built-in folder has for the resource's type, within the call.</summary>
public class AllResourcesResourceLoader : Component, IResourceLoader
{
    public void LoadResource(ResourceDefinition def)
    {
        def.RunHandler(World.Assets.LoadAll(def.typeHandler!.AssetType, def.location));
        def.state = ResourceState.Loaded;
    }
}
