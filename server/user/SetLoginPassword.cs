using Tuppets.Server.Calls;

namespace Tuppets.Server.User;

public sealed class SetLoginPassword : Method
{
    public int Answer(string name, string password)
    {
        var accounts = new Accounts(Call);
        if (!Accounts.IsName(name))
            return LoginCode.Failure;
        if (accounts.IsTaken(name, Player.Id))
            return LoginCode.NameTaken;
        // Without a password only the name is meant; a login that exists stays as it is.
        if (password != "")
            accounts.SetLogin(Player, name, password);
        accounts.Rename(Player, name);
        return LoginCode.Success;
    }
}
