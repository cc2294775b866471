using Newtonsoft.Json.Linq;
using Tuppets.Server.Storage;

namespace Tuppets.Tools;

/// <summary>Puts crops on the fields of villages that are made for pictures.</summary>
public static class VillageCrops
{
    public const int Ripe = 3;

    /// <param name="stage">1: just sown, 2: half grown, 3: ripe.</param>
    public static void Plant(Player player, JObject field, string seed, int stage)
    {
        var info = player.Call.Tables["products"]["products"]!.FirstOrDefault(product => (string?)product["_id"] == seed)?["seed_info"]
            ?? throw new FormatException($"\"{seed}\" is no seed.");
        var now = DateTimeOffset.UtcNow.ToUnixTimeSeconds();
        field["current_seed"] = seed;
        field["completion_time"] = stage switch { 1 => null, 2 => now + ((int)info["growth_duration"]! / 2) - 10, _ => (long?)now - 10 };
    }
}
