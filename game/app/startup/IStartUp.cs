namespace Tuppets.App;

/// <summary>What the rest of the game wants of the start-up component.</summary>
public interface IStartUp
{
    /// <summary>Two letters that replace the device's language, or none.</summary>
    string? Language { get; set; }

    string AnimationVersion { get; set; }

    int AssetBundlesVersion { get; set; }

    /// <summary>Tells where the content lies and starts loading it.</summary>
    void SetContentLocations(string cdn, string? pathToManifest);
}
