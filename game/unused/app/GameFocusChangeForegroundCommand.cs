/*
 * Reads the time that GameFocusChangeBackgroundCommand saved under LastRequestTime and puts it
 * into this command's data. The two commands share nothing but that preference, so its key and its
 * int type must stay the same in both.
 */
using Engine;

namespace Tuppets.App;

/// <summary>Tells the server when the player, now back, had left.</summary>
public class GameFocusChangeForegroundCommand : AbstractCommand
{
    private int _timestamp;

    public override string CommandName => "focusChangedForeground";

    protected override void ExecuteCommand()
    {
        var preferences = World.Current.System<Preferences>();
        // Changes only the log text; the number is read either way.
        var found = preferences.Has(GameFocusChangeBackgroundCommand.LastRequestTime) ? "found saved timestamp" : "no timestamp saved";
        _timestamp = preferences.GetInt(GameFocusChangeBackgroundCommand.LastRequestTime);
        World.Current.Log.Warn($"app went to foreground ({found}). savedtimestamp: {_timestamp}");
    }

    protected override void AddTransferData(Dictionary<string, object?> data) => data.Add("timestamp", _timestamp);
}
