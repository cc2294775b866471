/*
 * Replaces the password of all the player's logins after checking the old one.
 */
using Tuppets.Server.Calls;

namespace Tuppets.Server.User;

public sealed class ChangePassword : Method
{
    public bool Answer(string oldPassword, string newPassword)
    {
        var accounts = new Accounts(Call);
        // An empty password could never log in, because Passwords.Fits rejects it.
        if (newPassword == "" || !accounts.HasPassword(Player, oldPassword))
            return false;
        accounts.ChangePassword(Player, newPassword);
        return true;
    }
}
