/*
 * Creates a player's database row, user document and park from the new_player templates. Accounts
 * and PortalLogin call it when a device or portal account has no player yet, and tie the returned
 * id to it themselves.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;
using Tuppets.Server.Park;
using Tuppets.Server.Storage;
using Tuppets.Server.StoryTasks;

namespace Tuppets.Server.User;

/// <summary>Makes a player with the park in which everybody begins.</summary>
public static class NewPlayer
{
    public static string Create(Call call)
    {
        var id = call.Settings.NewId();
        // The first player gets 1, since max(number) is null on an empty table.
        var number = (call.Database.Number("SELECT max(number) FROM players") ?? 0) + 1;
        call.Database.Run("INSERT INTO players (id, number, created) VALUES ($1, $2, $3)", id, number, call.Now);

        // Cloned, because the same template serves the next player too.
        var user = (JObject)call.Tables["new_player"]["user"]!.DeepClone();
        user["_id"] = id;
        user["payment_id"] = number;
        var player = new Player(id, call);
        user.Remove("story_tasks");
        player.Documents.Add("user", "", user);
        StoryRecords.Update(player);
        player.Documents.Save();

        var park = Ids.Renewed(call.Tables["new_player"]["park"]!, call.Settings.NewId);
        park["last_sim_update"] = call.Now;
        ParkRecord.Write(player, park);
        return id;
    }
}
