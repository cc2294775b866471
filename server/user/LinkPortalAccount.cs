/*
 * Ties a portal account to the current player, unless it already belongs to another one.
 */
using Tuppets.Server.Calls;
using Tuppets.Server.Portal;

namespace Tuppets.Server.User;

public sealed class LinkPortalAccount : Method
{
    public int Answer(string token, string tokenSecret)
    {
        var portal = new PortalAccounts(Call);
        if (portal.OfToken(token, tokenSecret) is not { } account)
            return LoginCode.CredentialInvalid;
        // An account already linked to this same player passes and is linked again.
        if (portal.PlayerOf(account) is { } linked && linked != Player.Id)
            return LoginCode.LinkPortal;

        portal.Link(account, Player.Id);
        var accounts = new Accounts(Call);
        // The account becomes the player's name only while none has been validated and nobody else
        // holds it; otherwise linking succeeds without a new name.
        if (!(bool)Player.User["settings"]!["username_validated"]! && !accounts.IsTaken(account, Player.Id))
            accounts.Rename(Player, account);
        return LoginCode.Success;
    }
}
