/*
 * Copies each texture of an asset bundle into the cave parts repository under the texture's own
 * name, which is the part id that the painting tiles look it up by.
 */
using System.Collections;
using Engine;
using Tuppets.Core;

namespace Tuppets.Faith;

/// <summary>Keeps the pictures of a bundle as parts of cave paintings.</summary>
public class TexturesTypeHandler(CavePartsRepository cavePartsRepository) : IResourceTypeHandler
{
    public Type AssetType => typeof(Texture);

    public IEnumerator Handle(ResourceDefinition def, object? data)
    {
        if (def.isAssetBundle && data is IAssetSource bundle)
        {
            foreach (var texture in World.Current.Assets.ReadAll<Texture>(bundle))
                cavePartsRepository.Add(texture.Name, texture);
        }
        yield break;
    }
}
