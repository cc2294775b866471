using Newtonsoft.Json.Linq;
using Tuppets.Server.Cave;

namespace Tuppets.Tools;

// What lies in the cave.
public sealed partial class PreparedPark
{
    /// <summary>A new decoration or event building in its chamber.</summary>
    /// <param name="seconds">Until its present is ready.</param>
    public PreparedPark Stored(string id, int seconds = 3600, int stage = 0)
    {
        var isDecoration = Tables.Find("prototypes.decorations", id) != null;
        _ = isDecoration ? Put(id) : Building(id, stage);
        Player.Documents.Remove(isDecoration ? "decoration" : "buildings", (string)Last["_id"]!);
        (Last["event_building_data"] ?? Last)["next_charge_time"] = Player.Call.Now + seconds;
        ((JArray)Player.Documents.All("containers")[0].SelectToken(isDecoration ? "chambers[*].decorations" : "chambers[*].buildings")!).Add(Last);
        return this;
    }

    /// <summary>A paint box that holds that part, such as "painting_build_1_part_5".</summary>
    public PreparedPark PaintBox(string part)
    {
        var theme = ((string)Paintings.TemplateOf(Player.Call, part)["theme"]!).ToLowerInvariant();
        ((JArray)Paintings.Chamber(Player)["boxes"]!).Add(new JObject { ["painting_box_id"] = "product_painting_box_" + theme, ["part_id"] = part });
        return this;
    }

    /// <summary>The first so many parts of a painting are on the wall.</summary>
    public PreparedPark Painted(string painting, int parts)
    {
        foreach (var part in Tables.Row("products.paintings", painting)["parts"]!.Take(parts))
            Paintings.AddPart(Player, (string)part["part_id"]!);
        return this;
    }
}
