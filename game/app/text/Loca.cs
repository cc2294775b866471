using Tuppets.Core;

namespace Tuppets.App;

/// <summary>The short way to a text of the game.</summary>
public static class Loca
{
    public static string Get(string key) => ServiceLocator.Get<ILocalization>().GetString(key);

    /// <param name="key">Key of the text.</param>
    /// <param name="tokens">Name, value, name, value and so on.</param>
    public static string Get(string key, params string[] tokens) => ServiceLocator.Get<ILocalization>().GetString(key, tokens);

    public static string Get(string key, IReadOnlyDictionary<string, string> tokens) => ServiceLocator.Get<ILocalization>().GetString(key, tokens);
}
