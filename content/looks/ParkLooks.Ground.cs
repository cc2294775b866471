using System.Globalization;
using System.Numerics;
using System.Xml.Linq;
using Tuppets.Content.Builder;

namespace Tuppets.Content.Looks;

// Where workers walk and stand follows from the models.
public sealed partial class ParkLooks
{
    /// <summary>Opens to workers only the cells that are empty at every stage, and tells each spot over which of them it is reached.</summary>
    /// <param name="stages">The model of each stage, from the first on.</param>
    private static void AddWorkingGround(ContentTree tree, XElement thing, XElement template, string[] stages, bool spotsForEachStage)
    {
        var spots = template.Elements("object").Elements("AnimationSpotComponent").ToList();
        if (spots.Count == 0 || thing.Element("validCells") != null || thing.Element("blockingCells") != null)
            return;
        var (width, height) = SizeOf(thing);
        var obstacles = stages.Select(model => new Obstacles(ModelParts.SolidOf(FileOf(tree, model)))).ToArray();
        var open = Obstacles.OpenCells(obstacles, width, height);
        thing.Add(new XElement("validCells",
            from cell in open.Keys.Order()
            where cell.X >= 0 && cell.Y >= 0 && cell.X < width && cell.Y < height
            select new XElement("cell", new XAttribute("x", cell.X), new XAttribute("y", cell.Y))));
        foreach (var spot in spots)
        {
            var at = Text(spot.Parent!, "at").Split(' ').Select(number => float.Parse(number, CultureInfo.InvariantCulture)).ToArray();
            var place = new Vector2(at[0], at[2]);
            var around = obstacles.Skip((int?)spot.Attribute("UpgradeLevel") ?? 0).Take(spotsForEachStage ? 1 : stages.Length).ToArray();
            var way = open.Values.OrderBy(middle => Vector2.Distance(middle, place)).Take(12).MinBy(middle => around.Sum(stage => stage.Brushes(place, middle))) - place;
            spot.SetAttributeValue("Approach", $"{Number(MathF.Round(way.X, 2))} 0 {Number(MathF.Round(way.Y, 2))}");
        }
    }

    /// <summary>To the left and to the right of something to harvest, where the player sees the work, as near as the tool asks for.</summary>
    private static IEnumerable<ModelSpot> SpotsBeside(ContentTree tree, string model, string activity, int width)
    {
        var reach = activity switch { "lumbering_working" or "mining" => 0.7f, "working" => 0.5f, _ => 0.62f };
        var rim = ModelParts.SolidOf(FileOf(tree, model)).Where(corner => corner.Y < 1.5f && MathF.Abs(corner.Z) < 0.35f).Select(corner => corner.X).ToArray();
        foreach (var side in new[] { -1, 1 })
        {
            var edge = Math.Clamp(rim.Select(x => x * side).DefaultIfEmpty().Max(), width * 0.15f, width / 2f + 0.5f);
            yield return new("default", activity, side * (edge + reach), 0, -side * 90);
        }
    }
}
