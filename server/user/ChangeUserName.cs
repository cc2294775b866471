using Tuppets.Server.Calls;

namespace Tuppets.Server.User;

public sealed class ChangeUserName : Command
{
    public required string new_name;

    public override object Run()
    {
        var accounts = new Accounts(Call);
        var state = !Accounts.IsName(new_name) ? "invalid_name"
            : new_name == Player.Name ? "same_name"
            : accounts.IsTaken(new_name, Player.Id) ? "user_exists"
            : "";
        if (state == "")
        {
            accounts.Rename(Player, new_name);
            // Whoever chooses a name wants to be found by it; the game assumes the same.
            Player.User["settings"]!["invite_enabled"] = true;
        }
        return new { state, success = state == "" };
    }
}
