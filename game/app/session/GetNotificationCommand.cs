/*
 * Sends a command without parameters of its own and hands the reply to the UserService. The data
 * is turned back into text so that the shared converter can read it; a missing or null result is
 * dropped without a word.
 */
using Newtonsoft.Json;
using Tuppets.Core;
using Tuppets.Ui;

namespace Tuppets.App;

/// <summary>Asks for the news that wait on the server.</summary>
public class GetNotificationCommand(UserService userService) : AbstractCommand
{
    public override string CommandName => "getNotifications";

    public override void ActionDone(ExecutionBatchResult result)
    {
        if (result.data != null && RemoteServices.Converter.DeserializeObject<GetNotificationsResponse>(result.data.ToString(Formatting.None)) is { } notifications)
            userService.HandleNotifications(notifications);
    }

    protected override void ExecuteCommand()
    {
    }

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
    }
}
