/*
 * Stores a new email address if Email accepts it and the password fits, and reports whether it
 * did.
 */
using Tuppets.Rules;
using Tuppets.Server.Calls;

namespace Tuppets.Server.User;

public sealed class ChangeEmail : Method
{
    public object Answer(string password, string email)
    {
        var isChanged = Email.IsAddress(email) && new Accounts(Call).HasPassword(Player, password);
        if (isChanged)
            Call.Database.Run("UPDATE players SET email = $2 WHERE id = $1", Player.Id, email);
        // The reply repeats the sent address even when it was turned down.
        return new { result = isChanged, email };
    }
}
