using Tuppets.Core;

namespace Tuppets.App;

/// <summary>The numbers with which the server tunes the game.</summary>
public interface IGameConstants : IInitializable
{
    /// <summary>There are no defaults: a missing constant is an error.</summary>
    float GetNumber(string key);

    bool HasNumber(string key);
}
