/*
 * Takes the text of a request, runs the method it names and gives back a JSON-RPC envelope, for
 * failures too. Answer parses first, outside the transaction, and leaves the rest to Work: look
 * for a stored reply, run the method, save the player's documents, keep the reply. Work holds one
 * lock from BEGIN to COMMIT or ROLLBACK, so a single call at a time works on the database and the
 * set of updated players. Calls and sample rows read the same steady clock.
 */
using System.Threading;
using Microsoft.Data.Sqlite;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Tuppets.Server.Storage;
using Tuppets.Server.Tables;

namespace Tuppets.Server.Calls;

/// <summary>Answers the game's requests one after the other, each in a transaction of its own.</summary>
public sealed class Backend : IDisposable
{
    private const int DiskFull = 13;

    private readonly Lock _one = new();
    private readonly ServerSettings _settings;
    private readonly Func<string> _contentAddress;
    private readonly Database _database;
    private readonly SteadyClock _clock;
    private readonly GameTables _tables;

    // Players whose records have been brought up to date since they logged in.
    private readonly HashSet<string> _upToDate = [];

    public Backend(ServerSettings settings, Func<string> contentAddress)
    {
        // The order counts: the clock needs the open database, and the settings and sample rows
        // need the clock. From here on the settings carry the steady clock in place of the one
        // that was passed in.
        _contentAddress = contentAddress;
        _database = ParksFile.Open(settings.DatabaseFile, settings.TellPlayer ?? settings.Log);
        _clock = new SteadyClock(_database, settings.Clock);
        _settings = settings with { Clock = _clock.Read };
        _tables = new GameTables(settings.TablesFolder, settings.TextsFolder, settings.SampleRowsFile is { } file ? new SampleRows(file, _clock.Read) : null);
    }

    public DateTime Now => _clock.Read().UtcDateTime;

    public Reply Answer(string body, string? session)
    {
        string id = "", source = "", method = "";
        JArray parameters;
        try
        {
            // The id is read before the rest, so that a fault can still carry it when a later
            // member can't be converted. A text that isn't a JSON object is answered with an empty
            // id, and params that aren't an array count as none.
            var request = (JObject)Json.Parse(body);
            id = (string?)request["id"] ?? "";
            source = (string?)request["source"] ?? "";
            method = (string?)request["method"] ?? "";
            parameters = request["params"] as JArray ?? [];
        }
        catch (Exception failure) when (failure is JsonException or InvalidCastException or ArgumentException)
        {
            _settings.Log("[Call] A request can't be read: " + failure.Message);
            return Fault(id, new CallFault(CallFault.WrongParameters, "The request can't be read."));
        }

        try
        {
            return Work(call =>
            {
                var stored = new StoredReplies(_database);
                // Calls about the account carry passwords, which a quick hash would give away.
                var mark = source.Equals("user", StringComparison.OrdinalIgnoreCase) ? $"{source}.{method}" : body;
                // A request that comes again with the same session, id and mark gets its first
                // reply, and the method isn't run a second time.
                if (stored.Find(session, id, mark) is { } first)
                    return first;

                var changes = _database.Changes;
                var result = MethodTable.Run(call, source, method, parameters);
                // The documents must be written before the change count is compared below. Without
                // this step, a method that altered only documents would look like one that changed
                // nothing, and its reply wouldn't be kept.
                call.Save();
                var reply = new Reply(Envelope(id, null, result), call.NewSession);
                // A login that is sent again is done again: the key to the session that it opened is kept nowhere.
                if (_database.Changes != changes && call.NewSession == null)
                    stored.Keep(session, id, mark, reply);
                return reply;
            }, session);
        }
        catch (CallFault fault)
        {
            // By now Work has rolled the transaction back. The message of a CallFault goes to the
            // game as it stands.
            _settings.Log($"[Call] {source}.{method} failed: {fault.Message}");
            return Fault(id, fault);
        }
        catch (SqliteException failure) when (failure.SqliteErrorCode == DiskFull)
        {
            _settings.Log($"[Call] {source}.{method} failed: {failure.Message}");
            return Fault(id, new CallFault(CallFault.Internal, "There is no room left on the disk to save the village."));
        }
#pragma warning disable CA1031 // Whatever goes wrong inside a call, the game must get an answer.
        catch (Exception failure)
#pragma warning restore CA1031
        {
            // The whole exception goes to the log alone; the game learns only which method failed.
            _settings.Log($"[Call] {source}.{method} failed: {failure}");
            return Fault(id, new CallFault(CallFault.Internal, $"The server failed to answer {source}.{method}."));
        }
    }

    /// <summary>Runs one piece of work in a transaction; a failure leaves nothing of it behind.</summary>
    public T Work<T>(Func<Call, T> work, string? session = null)
    {
        lock (_one)
        {
            // IMMEDIATE takes SQLite's write lock at once, not at the first write. It stands
            // before the try because there is nothing to roll back when it fails. SQLite has no
            // nested transactions, so work that calls Work again on the same thread passes the
            // lock but fails here.
            _database.Run("BEGIN IMMEDIATE");
            try
            {
                var changes = _database.Changes;
                var result = work(new Call(_settings, _database, _tables, _contentAddress(), session, _upToDate));
                // The clock is kept in the same transaction as the changes, and work that only
                // reads causes no write.
                if (_database.Changes != changes)
                    _clock.Keep(_database);
                _database.Run("COMMIT");
                return result;
            }
            catch
            {
                TakeBack();
                // The set may name players whose update has just been rolled back. Emptying it
                // makes each player go through the update once more, but nobody is left with old
                // records.
                _upToDate.Clear();
                throw;
            }
        }
    }

    public void Dispose()
    {
        // Waits for a running call to end before the file is closed.
        lock (_one)
            ParksFile.Close(_database, _settings.DatabaseFile);
    }

    private void TakeBack()
    {
        try
        {
            _database.Run("ROLLBACK");
        }
        catch (SqliteException)
        {
            // Where the disk was full it has been done already.
        }
    }

    private static Reply Fault(string id, CallFault fault) =>
        new(Envelope(id, new JObject { ["code"] = fault.Code, ["message"] = fault.Message, ["data"] = new JArray() }, null), null);

    /// <summary>
    /// A null error or result is written as a JSON null, so an envelope has the same four members
    /// in success and failure.
    /// </summary>
    private static string Envelope(string id, JToken? error, JToken? result) =>
        Json.Write(new JObject { ["error"] = error, ["result"] = result, ["id"] = id, ["jsonrpc"] = "2.0" });
}
