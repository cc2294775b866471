using Engine;
using Tuppets.App;
using Tuppets.Core;

namespace Tuppets.Faith;

/// <summary>Draws a part for each box, puts them into the cave, and tells the server what came out.</summary>
/// <param name="boxes">At least one, all of one kind and with their template.</param>
public class CreatePaintingBoxCommand(List<VOPaintingBox> boxes) : AbstractCommand
{
    private const int Steps = 10;

    public override string CommandName => "createPaintingBox";

    /// <summary>By rarity, with a slight lean to the first. Parts that are on the wall already come again.</summary>
    /// <param name="roll">A number from the first, up to but not including the second.</param>
    public static VOPaintingPartTemplate DrawPart(List<VOPaintingPartTemplate> candidates, Func<int, int, int> roll)
    {
        var mark = roll(1, (Steps * candidates.Sum(part => part.Rarity)) + Steps) / Steps;
        var sum = 0;
        return candidates.First(part => (sum += part.Rarity) >= mark);
    }

    protected override void ExecuteCommand()
    {
        var paintings = ServiceLocator.Get<IPaintingsManager>();
        foreach (var box in boxes)
        {
            box.PartId = DrawPart([.. paintings.GetPaintingTemplates(box.Template!.Theme).SelectMany(painting => painting.Parts)], World.Current.Random.Next).Id;
            paintings.AddPaintingBoxToWarehouse(box);
        }
    }

    protected override void AddTransferData(Dictionary<string, object?> data)
    {
        data.Add("painting_box_id", boxes[0].PaintingBoxId);
        data.Add("part_ids", boxes.ConvertAll(box => box.PartId));
    }
}
