using Tuppets.Server.Calls;
using Tuppets.Server.Portal;

namespace Tuppets.Server.User;

/// <summary>Logs in with what the portal gave out. An account that plays for the first time gets a new player.</summary>
public sealed class PortalLogin : Method
{
    public int Answer(string token, string tokenSecret, PlayerInfos infos)
    {
        var portal = new PortalAccounts(Call);
        if (portal.OfToken(token, tokenSecret) is not { } account)
            return LoginCode.CredentialInvalid;
        if (portal.PlayerOf(account) is not { } player)
        {
            player = NewPlayer.Create(Call);
            portal.Link(account, player);
        }
        return new Accounts(Call).Enter(player, infos);
    }
}
