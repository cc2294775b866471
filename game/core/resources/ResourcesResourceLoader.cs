using Engine;

namespace Tuppets.Core;

/// <summary>Loads one built-in resource, or a bundle that is built in, within the call.</summary>
public class ResourcesResourceLoader : Component, IResourceLoader
{
    private const string Platform = "Android";

    public void LoadResource(ResourceDefinition def)
    {
        if (def.state != ResourceState.Unloaded)
            return;
        def.state = ResourceState.Loading;
        def.RunHandler(def.isAssetBundle ? OpenBundle(def.location.Replace("{0}", Platform)) : Load(def.typeHandler!.AssetType, def.location));
        // A bundle's content has been taken out, so it can be loaded again.
        def.state = def.isAssetBundle ? ResourceState.Unloaded : ResourceState.Loaded;
    }

    private Asset? Load(Type type, string path)
    {
        var asset = World.Assets.TryLoad(type, path);
        if (asset == null)
            World.Log.Error($"There is no {type.Name} \"{path}\".");
        return asset;
    }

    private BundleSource? OpenBundle(string path)
    {
        if (World.Assets.Load<TextAsset>(path) is not { } packed)
            return null;
        World.Assets.Release(packed);
        return new BundleSource(packed.Bytes, path);
    }
}
