/*
 * Logs in by name and password; an unknown name and a wrong password give the same code.
 */
using Tuppets.Server.Calls;

namespace Tuppets.Server.User;

public sealed class ValidateLogin : Method
{
    public int Answer(string name, string password, string? uniqueId, PlayerInfos infos)
    {
        var accounts = new Accounts(Call);
        return accounts.OfLogin(name, password) is { } player ? accounts.Enter(player, infos) : LoginCode.CredentialInvalid;
    }
}
