using Tuppets.Server.Storage;
using Tuppets.Server.Tables;

namespace Tuppets.Server.Calls;

/// <summary>One request while it is answered, inside its transaction.</summary>
public sealed class Call(ServerSettings settings, Database database, GameTables tables, string contentAddress, string? session)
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

    public Player Player => _player ??= new Player(new Sessions(Database).PlayerOf(session), this);

    public void OpenSession(string player) => NewSession = new Sessions(Database).Open(player, Now);

    /// <summary>Writes what has changed in the player's documents.</summary>
    public void Save() => _player?.Documents.Save();

    /// <summary>Forgets what has not been written, after the database went back.</summary>
    public void Forget() => _player?.Documents.Forget();

    public void Log(string text) => Settings.Log(text);
}
