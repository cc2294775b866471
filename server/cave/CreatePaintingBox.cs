/*
 * Turns painting boxes of one kind into boxes with a known part, one for each entry of part_ids.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Server.Calls;

namespace Tuppets.Server.Cave;

public sealed class CreatePaintingBox : Command
{
    public required string painting_box_id;
    public required string[] part_ids;

    public override object? Run()
    {
        var chamber = Paintings.Chamber(Player);
        foreach (var part in part_ids)
        {
            Paintings.TemplateOf(Call, part);
            // Looked up again for each part, since Remove takes a box off the list. Pending boxes
            // are used first; PaintingBoxes.Open is called only when none of this id is left.
            if (chamber["pending_boxes"]!.FirstOrDefault(box => (string?)box == painting_box_id) is { } pending)
                pending.Remove();
            else
                PaintingBoxes.Open(Player, painting_box_id, 1);
            ((JArray)chamber["boxes"]!).Add(new JObject { ["painting_box_id"] = painting_box_id, ["part_id"] = part });
        }
        return null;
    }
}
