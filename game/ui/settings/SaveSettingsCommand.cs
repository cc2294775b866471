/*
 * Changes nothing by itself when executed: the settings only go along as transfer data under
 * "settings".
 */
using Tuppets.App;

namespace Tuppets.Ui;

public class SaveSettingsCommand(ISettings settings) : AbstractCommand
{
    public override string CommandName => "saveSettings";

    protected override void ExecuteCommand()
    {
    }

    protected override void AddTransferData(Dictionary<string, object?> data) => data.Add("settings", settings);
}
