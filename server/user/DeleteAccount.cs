using Tuppets.Server.Calls;

namespace Tuppets.Server.User;

/// <summary>Ends an account: nothing logs into it any more, and its name is free again.</summary>
public sealed class DeleteAccount : Method
{
    public bool Answer(string password)
    {
        if (!new Accounts(Call).HasPassword(Player, password))
            return false;
        Player.User["role"] = (int)UserRole.Deleted;
        Call.Database.Run("UPDATE players SET name = NULL WHERE id = $1", Player.Id);
        foreach (var table in new[] { "DELETE FROM logins", "DELETE FROM devices", "UPDATE portal_accounts SET player = NULL" })
            Call.Database.Run(table + " WHERE player = $1", Player.Id);
        return true;
    }
}
