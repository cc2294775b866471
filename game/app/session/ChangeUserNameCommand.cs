/*
 * Sends the wanted name and waits for the reply before touching the shared user. ExecuteCommand is
 * empty for that reason: nothing changes locally until ActionDone reads a success. Either outcome
 * is published as a UserNameChangedMessage.
 */
using Newtonsoft.Json.Linq;

namespace Tuppets.App;

/// <summary>Asks the server for another name. It has changed once the server agrees.</summary>
public class ChangeUserNameCommand(IUser user, string newName) : AbstractCommand
{
    public override string CommandName => "changeUserName";

    public override void ActionDone(ExecutionBatchResult result)
    {
        // A reply that is no JSON object gives null here, which ends as Success false and no
        // State.
        var data = result.data as JObject;
        var response = new ChangeUserNameResponse
        {
            State = (string?)data?["state"],
            Success = bool.TryParse(data?["success"]?.ToString(), out var success) && success,
            Username = newName,
        };
        if (response.Success)
        {
            // Username shows a placeholder until UsernameValidated is set, so both change before
            // the message goes out.
            user.Username = newName;
            user.Settings.AllowFriendRequests = true;
            user.Settings.UsernameValidated = true;
        }
        MessageBus.Publish(new UserNameChangedMessage(this, response));
    }

    protected override void ExecuteCommand()
    {
    }

    protected override void AddTransferData(Dictionary<string, object?> data) => data.Add("new_name", newName);
}
