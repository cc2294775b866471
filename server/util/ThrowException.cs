using Tuppets.Server.Calls;

namespace Tuppets.Server.Util;

/// <summary>An error that the game met and reports.</summary>
public sealed class ThrowException : Method
{
    private static readonly string[] Types = ["Error", "Assert", "Warning", "Log", "Exception"];
    private const int LongestText = 10_000;

    public bool Answer(int type, string text)
    {
        var name = type >= 0 && type < Types.Length ? Types[type] : type.ToString();
        // Indented, so that no line of it passes for one of the server's.
        Call.Log($"[Game] {name}: {(text.Length > LongestText ? text[..LongestText] : text).ReplaceLineEndings("\n    ")}");
        return true;
    }
}
