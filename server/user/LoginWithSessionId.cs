/*
 * Logs in by an existing session id: it finds the player and leaves the rest to Accounts.Enter.
 */
using Tuppets.Server.Calls;
using Tuppets.Server.Storage;

namespace Tuppets.Server.User;

public sealed class LoginWithSessionId : Method
{
    public int Answer(string sessionId, PlayerInfos infos)
    {
        try
        {
            return new Accounts(Call).Enter(new Sessions(Call.Database).PlayerOf(sessionId), infos);
        }
        catch (CallFault)
        {
            // A CallFault from either call becomes a login code.
            return LoginCode.CredentialInvalid;
        }
    }
}
