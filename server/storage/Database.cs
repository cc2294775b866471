using System.IO;
using Microsoft.Data.Sqlite;
using Tuppets.Server.User;

namespace Tuppets.Server.Storage;

/// <summary>The one file of players and parks. What a transaction has committed survives a kill and a power cut.</summary>
public sealed class Database : IDisposable
{
    // How the file came to look as it does. A new step goes to the end; files of older versions catch up when they are opened.
    private static readonly string[] Steps =
    [
        """
        CREATE TABLE players (id TEXT PRIMARY KEY, number INTEGER NOT NULL UNIQUE, name TEXT COLLATE NOCASE UNIQUE, email TEXT, created INTEGER NOT NULL) WITHOUT ROWID;
        CREATE TABLE devices (identity TEXT PRIMARY KEY, player TEXT NOT NULL REFERENCES players) WITHOUT ROWID;
        CREATE TABLE logins (player TEXT PRIMARY KEY REFERENCES players, name TEXT NOT NULL COLLATE NOCASE UNIQUE, password TEXT NOT NULL) WITHOUT ROWID;
        CREATE TABLE portal_accounts (name TEXT PRIMARY KEY COLLATE NOCASE, email TEXT NOT NULL, password TEXT NOT NULL, player TEXT REFERENCES players) WITHOUT ROWID;
        CREATE TABLE portal_tokens (token TEXT PRIMARY KEY, account TEXT NOT NULL COLLATE NOCASE REFERENCES portal_accounts, issued INTEGER NOT NULL) WITHOUT ROWID;
        CREATE TABLE sessions (id TEXT PRIMARY KEY, player TEXT NOT NULL REFERENCES players, opened INTEGER NOT NULL, ended INTEGER) WITHOUT ROWID;
        CREATE INDEX sessions_player ON sessions (player);
        CREATE TABLE replies (session TEXT NOT NULL, request INTEGER NOT NULL, body TEXT NOT NULL, reply TEXT NOT NULL, new_session TEXT, PRIMARY KEY (session, request, body)) WITHOUT ROWID;
        CREATE TABLE documents (number INTEGER PRIMARY KEY, player TEXT NOT NULL REFERENCES players, kind TEXT NOT NULL, id TEXT NOT NULL, text TEXT NOT NULL, UNIQUE (player, kind, id));
        """,
        // The hashes of these requests were made with the passwords in them.
        "DELETE FROM replies",
        "CREATE TABLE receipts (id TEXT PRIMARY KEY, player TEXT NOT NULL, product TEXT NOT NULL, taken INTEGER NOT NULL) WITHOUT ROWID",
        "CREATE TABLE clock (ahead INTEGER NOT NULL); INSERT INTO clock VALUES (0)",
        // Whoever could read the file had the keys to all sessions.
        "UPDATE sessions SET id = hash(id); DELETE FROM replies WHERE new_session IS NOT NULL; UPDATE replies SET session = hash(session); ALTER TABLE replies DROP COLUMN new_session",
        "ALTER TABLE clock ADD reached INTEGER NOT NULL DEFAULT 0",
        // Older versions took every clock that had been set back for one that is behind.
        """
        ALTER TABLE clock DROP COLUMN reached; ALTER TABLE clock ADD last INTEGER NOT NULL DEFAULT 0; ALTER TABLE clock ADD behind INTEGER NOT NULL DEFAULT 0;
        ALTER TABLE clock ADD step INTEGER NOT NULL DEFAULT 0; ALTER TABLE clock ADD stepped INTEGER NOT NULL DEFAULT 0;
        UPDATE clock SET behind = ahead, last = coalesce((SELECT max(json_extract(text, '$.last_sim_update')) FROM documents WHERE kind = 'park'), 0);
        """,
        // Whoever takes a new name is found by the earlier ones too: other devices may have kept one of them.
        """
        ALTER TABLE logins RENAME TO first_logins;
        CREATE TABLE logins (name TEXT PRIMARY KEY COLLATE NOCASE, player TEXT NOT NULL REFERENCES players, password TEXT NOT NULL) WITHOUT ROWID;
        INSERT INTO logins SELECT name, player, password FROM first_logins;
        INSERT OR IGNORE INTO logins SELECT players.name, player, password FROM first_logins JOIN players ON id = player WHERE players.name IS NOT NULL;
        DROP TABLE first_logins;
        """,
    ];

    private readonly SqliteConnection _connection;

    public Database(string file)
    {
        _connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = file, Pooling = false }.ToString());
        try
        {
            _connection.Open();
            _connection.CreateFunction("hash", (string text) => Passwords.HashToken(text), isDeterministic: true);
            Prepare(file);
        }
        catch
        {
            _connection.Dispose();
            throw;
        }
    }

    /// <summary>Rows changed since the file was opened.</summary>
    public long Changes => Number("SELECT total_changes()") ?? 0;

    /// <summary>Runs a statement; <c>$1</c>, <c>$2</c> and so on stand for the values.</summary>
    public int Run(string sql, params object?[] values)
    {
        using var command = Command(sql, values);
        return command.ExecuteNonQuery();
    }

    public string? Text(string sql, params object?[] values)
    {
        using var command = Command(sql, values);
        return command.ExecuteScalar() as string;
    }

    public long? Number(string sql, params object?[] values)
    {
        using var command = Command(sql, values);
        return command.ExecuteScalar() as long?;
    }

    /// <summary>All rows, each with its columns as texts.</summary>
    public List<string?[]> Rows(string sql, params object?[] values)
    {
        using var command = Command(sql, values);
        using var reader = command.ExecuteReader();
        var rows = new List<string?[]>();
        while (reader.Read())
        {
            var row = new string?[reader.FieldCount];
            for (var i = 0; i < row.Length; i++)
                row[i] = reader.IsDBNull(i) ? null : reader.GetString(i);
            rows.Add(row);
        }
        return rows;
    }

    public void Dispose() => _connection.Dispose();

    private void Prepare(string file)
    {
        var done = (int)(Number("PRAGMA user_version") ?? 0);
        if (done > Steps.Length)
            throw new StorageFault($"The saved game {file} was written by a newer version of the game.");
        if (Text("PRAGMA quick_check") != "ok" || (done > 0 && Number("SELECT count(*) FROM documents WHERE NOT json_valid(text)") > 0))
            throw new InvalidDataException(file + " is damaged.");
        Run("PRAGMA journal_mode = WAL");
        Run("PRAGMA synchronous = FULL");
        Run("PRAGMA foreign_keys = ON");
        Run("BEGIN IMMEDIATE");
        foreach (var step in Steps.Skip(done))
            Run(step);
        // Written each time, so that a file that can't be written to is found out now.
        Run("PRAGMA user_version = " + Steps.Length);
        Run("COMMIT");
    }

    private SqliteCommand Command(string sql, object?[] values)
    {
        var command = _connection.CreateCommand();
#pragma warning disable CA2100 // Every statement is a constant of the server; values are parameters.
        command.CommandText = sql;
#pragma warning restore CA2100
        for (var i = 0; i < values.Length; i++)
            command.Parameters.AddWithValue("$" + (i + 1), values[i] ?? DBNull.Value);
        return command;
    }
}
