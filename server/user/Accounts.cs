using System.Security.Cryptography;
using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;
using Tuppets.Server.Storage;

namespace Tuppets.Server.User;

/// <summary>Players with the ways by which they log in: their device, a name with a password, the portal.</summary>
public sealed class Accounts(Call call)
{
    private const int LongestName = 30;

    private Database Database => call.Database;

    /// <summary>The player of a device; a device seen for the first time gets a new one.</summary>
    public string OfDevice(string identity)
    {
        var hash = Passwords.HashToken(identity);
        if (Database.Text("SELECT player FROM devices WHERE identity = $1", hash) is { } known)
            return known;
        var player = NewPlayer.Create(call);
        Database.Run("INSERT INTO devices VALUES ($1, $2)", hash, player);
        return player;
    }

    /// <summary>A new identity for a device whose own leads to no village, or that has none: to the village played last. Null when nothing is amiss.</summary>
    public string? ReplaceLostIdentity(string identity)
    {
        if (Database.Number("SELECT 1 FROM devices WHERE identity = hash($1)", identity) != null || Database.Text(
            "SELECT player FROM devices JOIN documents USING (player) WHERE kind = 'park' ORDER BY json_extract(text, '$.last_sim_update') DESC") is not { } player)
            return null;
        var found = Convert.ToHexString(RandomNumberGenerator.GetBytes(64));
        Database.Run("INSERT INTO devices VALUES (hash($1), $2)", found, player);
        return found;
    }

    /// <summary>The player whose login it is, or null.</summary>
    public string? OfLogin(string name, string password) =>
        Database.Rows("SELECT player, password FROM logins WHERE name = $1", name) is [var row] && Passwords.Fits(password, row[1]!) ? row[0] : null;

    public bool HasPassword(Player player, string password) =>
        Database.Text("SELECT password FROM logins WHERE player = $1", player.Id) is { } kept && Passwords.Fits(password, kept);

    /// <summary>Logs a player in and gives the code for the game.</summary>
    public int Enter(string player, PlayerInfos infos)
    {
        var role = (int?)JObject.Parse(Database.Text("SELECT text FROM documents WHERE player = $1 AND kind = 'user'", player)!)["role"] ?? 0;
        if (role == (int)UserRole.Deleted)
            return LoginCode.AccountDeleted;
        if (role >= (int)UserRole.Banned_Role)
            return LoginCode.AccountBanned;
        call.OpenSession(player);
        call.Log($"[Login] Player {player}, version {infos.client_version} on {infos.platform}.");
        return LoginCode.Success;
    }

    /// <summary>The tribes on the wall of fame count too: the game finds the player's own row by its name.</summary>
    public bool IsTaken(string name, string? byOtherThan) =>
        Database.Number("SELECT 1 FROM players WHERE name = $1 AND id IS NOT $2", name, byOtherThan) != null
        || Database.Number("SELECT 1 FROM logins WHERE name = $1 AND player IS NOT $2", name, byOtherThan) != null
        || call.Tables["highscores"].SelectTokens("*[*].login").Any(tribe => (string?)tribe == name);

    public static bool IsName(string name) => name.Trim() == name && name.Length is > 0 and <= LongestName && !name.Any(char.IsControl);

    /// <summary>Gives the player a name that others see, and that logs in like those before it: another device may have kept one.</summary>
    public void Rename(Player player, string name)
    {
        Database.Run("UPDATE players SET name = $2 WHERE id = $1", player.Id, name);
        Database.Run("INSERT OR IGNORE INTO logins SELECT $2, player, password FROM logins WHERE player = $1 LIMIT 1", player.Id, name);
        player.User["login"] = name;
        player.User["settings"]!["username_validated"] = true;
    }

    /// <summary>Gives the player a login. The password is that of all earlier names too.</summary>
    public void SetLogin(Player player, string name, string password)
    {
        Database.Run("INSERT INTO logins VALUES ($2, $1, '') ON CONFLICT DO NOTHING", player.Id, name);
        ChangePassword(player, password);
    }

    public void ChangePassword(Player player, string password) => Database.Run(
        "UPDATE logins SET password = $2 WHERE player = $1", player.Id, Passwords.Hash(password, call.Settings.PasswordRounds));
}
