using Microsoft.Data.Sqlite;
using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;
using Tuppets.Server.Storage;

namespace Tuppets.Server.Commands;

/// <summary>Runs the player's actions in their order. One that is refused undoes only itself.</summary>
public sealed class ExecuteBatch : Method
{
    private const int BrokenConstraint = 19;

    public object Answer(JArray entries, string batchId)
    {
        _ = Player;
        return new { batch_id = batchId, batch = entries.Select(Execute).ToList() };
    }

    private JObject Execute(JToken entry)
    {
        var name = ((entry as JObject)?["command_name"] as JValue)?.Value as string ?? "";
        var result = new JObject { ["action"] = name, ["success"] = true, ["created_object_id"] = null };
        Call.Database.Run("SAVEPOINT command");
        try
        {
            if (name == "")
                throw new Refusal("the entry names no command");
            if (CommandTable.Run(Call, name, (JObject)entry) is { } data)
                result["data"] = data;
            Call.Save();
        }
        // A command that fails must not take the rest of the batch with it; but nobody may play on when nothing is saved.
        catch (Exception failure) when (failure is not (StorageFault or SqliteException { SqliteErrorCode: not BrokenConstraint }))
        {
            Call.Database.Run("ROLLBACK TO command");
            Call.Forget();
            result["success"] = false;
            Call.Log($"[Batch] {name} was refused: {(failure is Refusal ? failure.Message : failure)}");
        }
        Call.Database.Run("RELEASE command");
        return result;
    }
}
