using System.IO;
using Tuppets.Server.Calls;

namespace Tuppets.Server.User;

public sealed class GetContentLocation : Method
{
    // One machine holds the content of one version, so neither version nor platform changes the place.
    public object Answer(string version, string platform) =>
        new { Host = Call.ContentAddress, Path = Call.Settings.ManifestPath, AnimationVersion = ReadBundleVersion() };

    /// <summary>A letter and a number: the folder into which the content's build has put the bundles.</summary>
    private string ReadBundleVersion()
    {
        var file = Path.Combine(Call.Settings.ContentFolder, "version");
        return File.Exists(file) ? File.ReadAllText(file).Trim() : "v0";
    }
}
