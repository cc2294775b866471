using Tuppets.Core;

namespace Tuppets.App;

/// <summary>The texts of the game in the player's language.</summary>
public interface ILocalization : IInitializable
{
    /// <summary>The key itself when there is no text for it.</summary>
    string GetString(string key);

    /// <summary>Puts values in place of "$name" and "[name]".</summary>
    string GetString(string key, IReadOnlyDictionary<string, string>? tokens);

    /// <param name="key">Key of the text.</param>
    /// <param name="parameterTuples">Name, value, name, value and so on.</param>
    string GetString(string key, string[]? parameterTuples);

    /// <summary>Hands over the text now, or as soon as all texts are there.</summary>
    void GetStringLazyInit(Action<string> property, string key, IReadOnlyDictionary<string, string>? tokens);

    bool HasKey(string key);
}
