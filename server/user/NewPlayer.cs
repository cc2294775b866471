using System.Security.Cryptography;
using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;
using Tuppets.Server.Storage;

namespace Tuppets.Server.User;

/// <summary>Makes a player with the park in which everybody begins.</summary>
public static class NewPlayer
{
    public static string Create(Call call)
    {
        var id = RandomNumberGenerator.GetHexString(24, lowercase: true);
        var number = (call.Database.Number("SELECT max(number) FROM players") ?? 0) + 1;
        call.Database.Run("INSERT INTO players (id, number, created) VALUES ($1, $2, $3)", id, number, call.Now);

        var user = (JObject)call.Tables["new_player"]["user"]!.DeepClone();
        user["_id"] = id;
        user["payment_id"] = number;
        var documents = new Documents(call.Database, id);
        documents.Add("user", "", user);
        return id;
    }
}
