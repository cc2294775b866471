/*
 * Keeps track of painting parts in the cave chamber of type Paintings. The chamber holds boxes
 * with parts and, for each painting begun, the parts placed so far; the product tables say which
 * parts make up a painting. TakeBox and AddPart don't call each other, so a caller that places a
 * part out of a box has to use both.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;
using Tuppets.Server.Rewards;
using Tuppets.Server.Storage;

namespace Tuppets.Server.Cave;

/// <summary>The paintings on the walls of the cave, each put together from parts.</summary>
public static class Paintings
{
    public static JObject Chamber(Player player) =>
        player.Documents.All("containers").SelectMany(cave => cave["chambers"]!).Cast<JObject>().FirstOrDefault(chamber => (string?)chamber["type"] == "Paintings")
        ?? throw new Refusal("the cave has no room for paintings");

    public static JObject TemplateOf(Call call, string part) =>
        call.Tables["products"]["paintings"]!.Cast<JObject>().FirstOrDefault(painting => painting["parts"]!.Any(one => (string?)one["part_id"] == part))
        ?? throw new Refusal("no painting has the part " + part);

    /// <summary>
    /// Only the first matching box goes, so two boxes with the same part need two calls.
    /// </summary>
    public static JToken TakeBox(Player player, string part)
    {
        var box = Chamber(player)["boxes"]!.FirstOrDefault(box => (string?)box["part_id"] == part) ?? throw new Refusal("no box holds " + part);
        box.Remove();
        return box;
    }

    /// <summary>Puts a part into its place; the last one brings the painting's reward.</summary>
    public static void AddPart(Player player, string part)
    {
        var template = TemplateOf(player.Call, part);
        var paintings = (JArray)Chamber(player)["paintings"]!;
        // A painting gets its entry along with its first part, so having no entry means that none
        // was placed.
        if (paintings.FirstOrDefault(one => (string?)one["painting_id"] == (string?)template["_id"]) is not { } painting)
            paintings.Add(painting = new JObject { ["painting_id"] = template["_id"], ["parts_collected"] = new JArray() });
        var collected = (JArray)painting["parts_collected"]!;
        // Refusing duplicates makes the count below one of distinct parts: if the template lists
        // 4, the fourth different part brings the reward.
        if (collected.Any(one => (string?)one == part))
            throw new Refusal(part + " can't be placed");
        collected.Add(part);
        if (collected.Count == template["parts"]!.Count())
            Reward.Grant(player, template["rewards"]);
    }
}
