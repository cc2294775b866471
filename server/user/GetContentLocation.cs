using Tuppets.Server.Calls;

namespace Tuppets.Server.User;

public sealed class GetContentLocation : Method
{
    // One machine holds the content of one version, so neither version nor platform changes the place.
    public object Answer(string version, string platform) =>
        new { Host = Call.ContentAddress, Path = Call.Settings.ManifestPath, Call.Settings.AnimationVersion };
}
