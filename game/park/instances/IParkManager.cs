using System.Collections;
using Tuppets.Core;

namespace Tuppets.Park;

/// <summary>Loads one park and keeps its record.</summary>
public interface IParkManager : IInitializable
{
    /// <summary>None until the server has sent the park.</summary>
    VOPark? ParkData { get; }

    /// <param name="callback">Called when the park stands.</param>
    void Initialize(Action? callback);

    void ExtendPark(ExtendParkResponse response);

    IEnumerator LoadLevels();
}
