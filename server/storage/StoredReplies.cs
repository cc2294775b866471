using Tuppets.Server.Calls;

namespace Tuppets.Server.Storage;

/// <summary>
/// Keeps what was answered to calls that changed something. The game sends a call again when its answer got lost;
/// it must then hear the first answer, not do it twice.
/// </summary>
public sealed class StoredReplies(Database database)
{
    // The game has few calls under way at once; older ones are never repeated.
    private const int Kept = 100;

    public Reply? Find(string? session, string request, string body)
    {
        if (session == null || !long.TryParse(request, out var number))
            return null;
        return database.Text("SELECT reply FROM replies WHERE session = hash($1) AND request = $2 AND body = hash($3)", session, number, body) is { } reply
            ? new Reply(reply, null) : null;
    }

    public void Keep(string? session, string request, string body, Reply reply)
    {
        if (session == null || !long.TryParse(request, out var number))
            return;
        database.Run("DELETE FROM replies WHERE session = hash($1) AND request <= $2", session, number - Kept);
        database.Run("INSERT INTO replies VALUES (hash($1), $2, hash($3), $4)", session, number, body, reply.Text);
    }
}
