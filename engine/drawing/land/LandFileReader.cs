using System.Globalization;
using System.Numerics;
using System.Xml;
using System.Xml.Linq;

namespace Engine;

/// <summary>
/// Reads files like
/// <code>
/// &lt;land models="Models/World/"&gt;
///   &lt;tone name="mud" main="Earth" sunny="Sand" deep="Soil" bare="Soil" rock="Stone" shore="Sand" water="Water" worn="0.3"/&gt;
///   &lt;ground tone="mud" area="48 84 20 60" soft="5"/&gt;
///   &lt;river along="46 54 1.2, 41 44 1.3"/&gt; &lt;path along="…"/&gt; &lt;hill along="…" on="0" steps="3" rough="2.5"/&gt;
///   &lt;wood along="…" models="fir-0 fir-1 oak-0" gap="1.6"/&gt; &lt;growth area="…" models="tuft-0" chance="0.3" clumps="0.5" where="shore"/&gt;
///   &lt;known area="0 0 100 80"/&gt; &lt;clouds pictures="Sky/cloud-0 Sky/cloud-1"/&gt;
///   &lt;thing model="rock" at="34 23" turn="10" size="1" lift="0" takes="1.5"/&gt; &lt;landmark model="arch" at="40 20"/&gt;
///   &lt;taken along="…"/&gt; &lt;ford area="33 20 2 6"/&gt;
/// &lt;/land&gt;
/// </code>
/// The first "models" stands before the names of all others. Areas are x, y, width and height; lines are points with half their width,
/// and a line of one point is a disc: a pond, a knoll. "takes" is the radius of the ground that a thing closes, "where" a <see cref="Habitat"/>.
/// Colours are names of the palette or #rrggbb. Later grounds lie over earlier ones.
/// </summary>
internal sealed class LandFileReader : IAssetReader<LandFile>
{
    public IReadOnlyList<string> Endings { get; } = [".land"];

    public LandFile Read(AssetFile file, World world)
    {
        var land = new LandFile();
        var root = XElement.Parse(file.Text, LoadOptions.SetLineInfo);
        foreach (var element in root.Elements())
        {
            try
            {
                ReadElement(land, element, (string?)root.Attribute("models") ?? "");
            }
            catch (Exception fault) when (fault is FormatException or KeyNotFoundException or ArgumentException)
            {
                throw new FormatException($"line {((IXmlLineInfo)element).LineNumber}: {fault.Message}", fault);
            }
        }
        return land;
    }

    private static void ReadElement(LandFile land, XElement element, string folder)
    {
        string Text(string name, string? other = null) => element.Attribute(name)?.Value ?? other ?? throw new FormatException($"<{element.Name}> needs \"{name}\".");
        string[] Models() => [.. Text("models").Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(name => folder + name)];
        float Number(string name, float other) => element.Attribute(name) is { } given ? float.Parse(given.Value, CultureInfo.InvariantCulture) : other;
        LandShape ShapeOf() => element.Attribute("area") is { } area ? AreaOf(area.Value) : new LandShape(Ribbon.Parse(Text("along")));
        switch (element.Name.LocalName)
        {
            case "tone":
                land.Tones[Text("name")] = new GroundTone(
                    Colour(Text("main")), Colour(Text("sunny")), Colour(Text("deep")), Colour(Text("bare", "Earth")),
                    Colour(Text("rock", "Stone")), Colour(Text("shore", "Sand")), Colour(Text("water", "Water")), Number("worn", 0));
                break;
            case "ground":
                land.Grounds.Add(new GroundPatch(Text("tone"), ShapeOf(), Number("soft", 4)));
                break;
            case "river":
                land.Rivers.Add(Ribbon.Parse(Text("along")));
                break;
            case "path":
                land.Paths.Add(Ribbon.Parse(Text("along")));
                break;
            case "hill":
                land.Hills.Add(new Hill(Ribbon.Parse(Text("along")), (int)Number("on", 0), (int)Number("steps", 3), Number("rough", 2.5f)));
                break;
            case "clouds":
                land.Clouds.AddRange(Text("pictures").Split(' ', StringSplitOptions.RemoveEmptyEntries));
                break;
            case "ford":
                land.Fords.Add(ShapeOf());
                break;
            case "taken":
                land.Taken.Add(ShapeOf());
                break;
            case "known":
                land.Known.Add(ShapeOf());
                break;
            case "wood" or "growth":
                var isWood = element.Name.LocalName == "wood";
                var size = Text("size", "0.85 1.15").Split(' ').Select(part => float.Parse(part, CultureInfo.InvariantCulture)).ToArray();
                // From its own line, so that no tree moves when other lines are added to the file.
                var seed = Text("area", Text("along", "")).Concat(Models()[0]).Aggregate(0, (sum, letter) => ((sum * 31) + letter) % 99991);
                land.Growths.Add(new Growth(
                    Models(), ShapeOf(), Number("gap", isWood ? 1.7f : 1.1f), Number("chance", isWood ? 0.9f : 0.3f),
                    Number("clumps", isWood ? 0 : 0.5f), new Vector2(size[0], size[^1]), isWood, Enum.Parse<Habitat>(Text("where", "anywhere"), true), (int)Number("seed", seed)));
                break;
            case "thing" or "landmark":
                var at = Numbers(Text("at"), 2);
                land.Things.Add(new LandThing(folder + Text("model"), new Vector2(at[0], at[1]), Number("turn", 0), Number("size", 1), Number("lift", 0), element.Name.LocalName == "landmark"));
                if (Number("takes", 0) is > 0 and var radius)
                    land.Taken.Add(new LandShape(new Ribbon(new Vector3(at[0], at[1], radius))));
                break;
            default:
                throw new FormatException($"nothing is known of <{element.Name}>.");
        }
    }

    private static LandShape AreaOf(string text)
    {
        var area = Numbers(text, 4);
        return new LandShape(new Vector2(area[0], area[1]), new Vector2(area[0] + area[2], area[1] + area[3]));
    }

    private static float[] Numbers(string text, int count)
    {
        var numbers = text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(part => float.Parse(part, CultureInfo.InvariantCulture)).ToArray();
        return numbers.Length == count ? numbers : throw new FormatException($"\"{text}\" should be {count} numbers.");
    }

    private static Vector3 Colour(string text)
    {
        if (!text.StartsWith('#'))
            return (Vector3)(typeof(Palette).GetField(text)?.GetValue(null) ?? throw new FormatException($"the palette has no \"{text}\"."));
        var colour = Color.Parse(text);
        return new Vector3(colour.R, colour.G, colour.B) / 255;
    }
}
