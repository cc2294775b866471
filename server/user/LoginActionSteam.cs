using Tuppets.Server.Calls;

namespace Tuppets.Server.User;

/// <summary>A login with a ticket of the store. Nobody on this machine can check one, so none is accepted.</summary>
public sealed class LoginActionSteam : Method
{
    public int Answer(string ticket, PlayerInfos infos, string userName)
    {
        Call.Log("[Login] Store tickets can't be checked here; the login was refused.");
        return LoginCode.Uncategorized;
    }
}
