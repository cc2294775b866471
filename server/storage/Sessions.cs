using System.Security.Cryptography;
using Tuppets.Server.Calls;

namespace Tuppets.Server.Storage;

/// <summary>Who is logged in. A new login ends the player's older sessions. Their ids are keys to the park, so only hashes are kept.</summary>
public sealed class Sessions(Database database)
{
    private const int KeptSeconds = 24 * 60 * 60;

    // The game shows the text of that key.
    private const string Forgotten = "error_no_longer_logged_in";

    public string PlayerOf(string? session)
    {
        if (session == null || database.Rows("SELECT player, ended FROM sessions WHERE id = hash($1)", session).FirstOrDefault() is not { } row)
            throw new CallFault(CallFault.NotLoggedIn, Forgotten);
        if (row[1] != null)
            throw new CallFault(CallFault.DuplicateLogin, "The player has logged in somewhere else.");
        return row[0]!;
    }

    public string Open(string player, long now)
    {
        database.Run("DELETE FROM replies WHERE session IN (SELECT id FROM sessions WHERE ended < $1)", now - KeptSeconds);
        database.Run("DELETE FROM sessions WHERE ended < $1", now - KeptSeconds);
        database.Run("UPDATE sessions SET ended = $2 WHERE player = $1 AND ended IS NULL", player, now);
        var id = RandomNumberGenerator.GetHexString(32, lowercase: true);
        database.Run("INSERT INTO sessions (id, player, opened) VALUES (hash($1), $2, $3)", id, player, now);
        return id;
    }
}
