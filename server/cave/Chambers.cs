/*
 * Reads the opened chambers of a cave and the templates of its prototype, and builds the record of
 * a new chamber. Create only returns the record; adding it to the cave is left to the caller.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;
using Tuppets.Server.Storage;

namespace Tuppets.Server.Cave;

/// <summary>The rooms of the cave.</summary>
public static class Chambers
{
    /// <summary>
    /// Gives the records themselves, not copies, so writing to one changes the cave. The sequence
    /// is lazy: finish reading it before adding a chamber.
    /// </summary>
    public static IEnumerable<JObject> Of(Player player, string cave) => player.Object("containers", cave)["chambers"]!.Cast<JObject>();

    public static IEnumerable<JToken> Templates(Player player, JObject cave) => player.Call.Tables.Row("prototypes.containers", (string?)cave["container_id"])["chambers"]!;

    public static JObject Create(Player player, JObject cave, JToken template)
    {
        var chamber = new JObject
        {
            ["chamber_id"] = template["chamber_id"],
            ["container_instance_id"] = cave["_id"],
            ["type"] = template["type"],
        };
        // The type decides which members a chamber has, and other commands rely on them. A storage
        // chamber starts with its free places as the maximum, which BuyContainerChamberSlot raises
        // later.
        switch ((string?)template["type"])
        {
            case "DecoStorage":
                chamber["decorations"] = new JArray();
                chamber["deco_slots_max"] = template["deco_slots_free"];
                break;
            case "EventStorage":
                chamber["buildings"] = new JArray();
                chamber["building_slots_max"] = template["building_slots_free"];
                break;
            case "Paintings":
                // Each painting in the tables gets an entry with no parts, as the tables stand
                // when the chamber is made.
                chamber["paintings"] = new JArray(player.Call.Tables["products"]["paintings"]!.Select(painting =>
                    new JObject { ["painting_id"] = painting["_id"], ["parts_collected"] = new JArray() }));
                chamber["boxes"] = new JArray();
                chamber["pending_boxes"] = new JArray();
                break;
            // Needs nothing beyond the three common members, but must be listed or it would be
            // refused below.
            case "Highscores":
                break;
            default:
                throw new Refusal("there are no chambers for " + template["type"]);
        }
        return chamber;
    }
}
