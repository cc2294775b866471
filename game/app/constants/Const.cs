using Tuppets.Core;

namespace Tuppets.App;

/// <summary>The short way to a constant of the game.</summary>
public static class Const
{
    public static float Get(string key) => ServiceLocator.Get<IGameConstants>().GetNumber(key);

    public static bool Has(string key) => ServiceLocator.Get<IGameConstants>().HasNumber(key);
}
