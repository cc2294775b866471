using System.Collections;

namespace Tuppets.Core;

public interface IResourceTypeHandler
{
    /// <summary>Puts the data where the game finds it, in steps: one a frame, or all at once if the loader likes.</summary>
    IEnumerator Handle(ResourceDefinition def, object? data);
}
