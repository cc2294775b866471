using Tuppets.Server.Calls;

namespace Tuppets.Server.User;

public sealed class ChangePassword : Method
{
    public bool Answer(string oldPassword, string newPassword)
    {
        var accounts = new Accounts(Call);
        if (newPassword == "" || accounts.LoginOf(Player, oldPassword) is not { } name)
            return false;
        accounts.SetLogin(Player, name, newPassword);
        return true;
    }
}
