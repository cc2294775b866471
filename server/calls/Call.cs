using Tuppets.Server.Saved;
using Tuppets.Server.Storage;
using Tuppets.Server.Tables;

namespace Tuppets.Server.Calls;

/// <summary>One request while it is answered, inside its transaction.</summary>
public sealed class Call(ServerSettings settings, Database database, GameTables tables, string contentAddress, string? session, HashSet<string> upToDate)
{
    private Player? _player;

    public ServerSettings Settings { get; } = settings;
    public Database Database { get; } = database;
    public GameTables Tables { get; } = tables;
    public string ContentAddress { get; } = contentAddress;

    /// <summary>Unix seconds; one moment for the whole call.</summary>
    public long Now { get; } = settings.Clock().ToUnixTimeSeconds();

    /// <summary>The session that a login has just opened.</summary>
    public string? NewSession { get; private set; }

    public Player Player => _player ??= Open(new Sessions(Database).PlayerOf(session));

    /// <summary>A player whose records fit the game of today.</summary>
    public Player Open(string id)
    {
        var player = new Player(id, this);
        if (upToDate.Add(id))
            SavedRecords.Update(player);
        return player;
    }

    public void OpenSession(string player)
    {
        NewSession = new Sessions(Database).Open(player, Now);
        upToDate.Remove(player);
    }

    /// <summary>Writes what has changed in the player's documents.</summary>
    public void Save() => _player?.Documents.Save();

    /// <summary>Forgets what has not been written, after the database went back.</summary>
    public void Forget() => _player?.Documents.Forget();

    public void Log(string text) => Settings.Log(text);
}
