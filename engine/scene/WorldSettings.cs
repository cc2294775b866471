using System.Reflection;

namespace Engine;

public sealed class WorldSettings
{
    /// <summary>Folders in which assets are looked for, the first ones first.</summary>
    public IReadOnlyList<string> Resources { get; init; } = [];

    /// <summary>Where preferences and caches are kept. Empty: nothing outlives the world.</summary>
    public string DataFolder { get; init; } = "";

    /// <summary>Assemblies whose components templates can name, besides the engine's.</summary>
    public IReadOnlyList<Assembly> Assemblies { get; init; } = [];

    public int ScreenWidth { get; init; } = 1280;

    public int ScreenHeight { get; init; } = 720;

    public int? Seed { get; init; }

    /// <summary>No work is spread over frames by the real clock, so a run takes the same frames however busy the machine is.</summary>
    public bool IsRepeatable { get; init; }

    /// <summary>A repeatable run whose work is spread over frames all the same, as on a slow machine.</summary>
    public bool IsSlow { get; init; }

    /// <summary>The program is run by those who build it: more is logged.</summary>
    public bool IsDevelopment { get; init; }

    /// <summary>The folder of the content's sources when the game runs as their editor; empty in a player's game.</summary>
    public string EditedContent { get; init; } = "";

    public bool IsEditor => EditedContent.Length > 0;

    /// <summary>The log gets as much as in development, for a player's report of a fault.</summary>
    public bool IsLoggedInFull { get; init; }

    /// <summary>The device's clock; none: a made-up day that moves with the frames.</summary>
    public Func<DateTime>? DeviceTime { get; init; }
}
