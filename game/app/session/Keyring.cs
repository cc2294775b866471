using Engine;

namespace Tuppets.App;

/// <summary>The player's logins, kept with the secrets and apart for each server: what one of them refuses still opens the others.</summary>
public static class Keyring
{
    private static ProtectedStore Store => World.Current.System<ProtectedStore>();

    public static string? Get(string key) => Store.Get(Place(key));

    public static void Set(string key, string value) => Store.Set(Place(key), value);

    public static void Delete(string key) => Store.Delete(Place(key));

    // The game's own server has another port now and then, but always the same parks.
    private static string Place(string key) => World.Current.System<ConfigOverrides>().Server is { Length: > 0 } server ? $"{key} {server}" : key;
}
