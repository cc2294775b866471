using Tuppets.Server.Calls;

namespace Tuppets.Server.User;

/// <summary>Logs in by the identity of the device alone.</summary>
public sealed class LoginAction : Method
{
    // Hashes have 128 digits; a short text would let one device guess another's park.
    private const int ShortestIdentity = 32;

    public int Answer(string identity, PlayerInfos infos)
    {
        if (identity.Length < ShortestIdentity)
            return LoginCode.IdentityNotFound;
        var accounts = new Accounts(Call);
        return accounts.Enter(accounts.OfDevice(identity), infos);
    }
}
