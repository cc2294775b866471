/*
 * Reports a seen notification as a batched command: AddTransferData writes the id and parameters
 * into the request, and ActionDone passes the id found in the server's answer on to the
 * notification manager.
 */
using Newtonsoft.Json;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Ui;

namespace Tuppets.App;

/// <summary>Tells that the player has seen a notification, so that the server stops sending it.</summary>
public class SetNotificationFetchedCommand(MongoId id, Dictionary<string, string>? param) : AbstractCommand
{
    public override string CommandName => "setNotificationFetched";

    public override void ActionDone(ExecutionBatchResult result)
    {
        // Without result data, or when it yields no id, the manager is told nothing.
        if (result.data != null && RemoteServices.Converter.DeserializeObject<MongoId>(result.data.ToString(Formatting.None)) is { } fetched)
            ServiceLocator.Get<IBackendNotificationManager>().SetNotificationFetched_OnComplete(fetched);
    }

    protected override void ExecuteCommand()
    {
    }

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        data.Add("notification_id", id);
        // A null param goes out as an empty dictionary, so the key is present in the request
        // either way.
        data.Add("param", param ?? []);
    }
}
