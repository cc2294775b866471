using System.Security.Cryptography;
using System.Text;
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
        return database.Rows("SELECT reply, new_session FROM replies WHERE session = $1 AND request = $2 AND body = $3", session, number, Hash(body))
            .Select(row => new Reply(row[0]!, row[1])).FirstOrDefault();
    }

    public void Keep(string? session, string request, string body, Reply reply)
    {
        if (session == null || !long.TryParse(request, out var number))
            return;
        database.Run("DELETE FROM replies WHERE session = $1 AND request <= $2", session, number - Kept);
        database.Run("INSERT INTO replies VALUES ($1, $2, $3, $4, $5)", session, number, Hash(body), reply.Text, reply.NewSession);
    }

    private static string Hash(string body) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(body)));
}
