using System.Collections;

namespace Tuppets.App;

/// <summary>Puts the scenes of levels beside the main scene.</summary>
public interface ILevelLoader
{
    /// <summary>Takes all levels away.</summary>
    void Clear();

    /// <summary>Ends when the level stands.</summary>
    IEnumerator Load(string level);
}
