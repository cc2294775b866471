/*
 * Opens the whole game as a world without a window, for a caller that gives the data folder and
 * the server's address and steps the world itself.
 */
using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Desktop;

namespace Tuppets.Tools;

/// <summary>The whole game without a window.</summary>
public static class HeadlessGame
{
    public const float FrameSeconds = 1 / 30f;

    public static World Open(string folder, string endpoint)
    {
        var world = new World(new WorldSettings
        {
            Resources = [Folders.Resources],
            DataFolder = folder,
            Assemblies = [typeof(ServiceManager).Assembly],
            DeviceTime = static () => DateTime.UtcNow,
        });
        world.System<Web>().HoldsFrames = true;
        // Must be set before the scene loads, or its start would miss it.
        world.System<ConfigOverrides>().Values["remote/endpoint"] = endpoint;
        world.Scenes.Load("default");
        return world;
    }
}
