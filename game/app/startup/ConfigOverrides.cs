using Engine;

namespace Tuppets.App;

/// <summary>Settings that the program gives this run of the game in place of the built-in ones, by the same paths.</summary>
public sealed class ConfigOverrides : WorldSystem
{
    public Dictionary<string, string> Values { get; } = [];

    /// <summary>The server that the player has chosen; empty for the game's own.</summary>
    public string Server { get; set; } = "";
}
