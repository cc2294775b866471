using System.Collections;
using Engine;

namespace Tuppets.Core;

public interface IResourceTypeHandler
{
    /// <summary>The class of assets in which this type's data come, when they come as files.</summary>
    Type AssetType => typeof(TextAsset);

    /// <summary>Puts the data where the game finds it, in steps: one a frame, or all at once if the loader likes.</summary>
    IEnumerator Handle(ResourceDefinition def, object? data);
}
