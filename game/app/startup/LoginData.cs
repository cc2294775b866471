using Engine;
using Newtonsoft.Json;

namespace Tuppets.App;

/// <summary>The login of the next start. It is kept where the engine keeps secrets.</summary>
public class LoginData
{
    public const string StoreKey = "LoginData";

    public string Name { get; set; } = "";

    /// <summary>The device itself is the account.</summary>
    public bool VendorLogin { get; set; }

    public string Password { get; set; } = "";

    public static LoginData? Load(World world) =>
        world.System<ProtectedStore>().Get(StoreKey) is { } text ? JsonConvert.DeserializeObject<LoginData>(text) : null;

    public static void Delete(World world) => world.System<ProtectedStore>().Delete(StoreKey);

    public void Save(World world) => world.System<ProtectedStore>().Set(StoreKey, JsonConvert.SerializeObject(this));
}
