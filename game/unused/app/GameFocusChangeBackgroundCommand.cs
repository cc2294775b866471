/*
 * Saves the current time under LastRequestTime when the game loses focus and puts the same number
 * into the command's data. GameFocusChangeForegroundCommand reads that preference back later.
 */
using Engine;

namespace Tuppets.App;

/// <summary>Notes when the player left the game.</summary>
public class GameFocusChangeBackgroundCommand : AbstractCommand
{
    internal const string LastRequestTime = "lastRequestTime";

    private int _timestamp;

    public override string CommandName => "focusChangedBackground";

    protected override void ExecuteCommand()
    {
        // AddTransferData hands over this field, so it holds 0 until this has run.
        _timestamp = (int)(DateUtils.GetTime() / 1000);
        World.Current.System<Preferences>().Set(LastRequestTime, _timestamp);
        World.Current.Log.Warn("app went to background. saving current timestamp: " + _timestamp);
    }

    protected override void AddTransferData(Dictionary<string, object?> data) => data.Add("timestamp", _timestamp);
}
