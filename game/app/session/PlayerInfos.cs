/*
 * Collects facts about the game and the device in one value, read afresh from Device and StartUp
 * at each Get. No attribute maps the property names, so a serializer that goes by member names
 * writes them exactly as spelled here.
 */
using Engine;

namespace Tuppets.App;

/// <summary>What every login tells of the game and the machine it runs on.</summary>
public readonly struct PlayerInfos
{
    public string client_version { get; init; }

    public string language { get; init; }

    public string platform { get; init; }

    public string hardware { get; init; }

    public string client_os { get; init; }

    public string client_store { get; init; }

    public static PlayerInfos Get()
    {
        var device = World.Current.System<Device>();
        return new PlayerInfos
        {
            client_version = device.AppVersion,
            language = StartUp.Language,
            platform = device.Platform,
            hardware = device.Model,
            client_os = device.OperatingSystemText,
            client_store = "google",
        };
    }
}
