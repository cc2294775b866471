using System.Globalization;
using System.Numerics;
using System.Xml;
using System.Xml.Linq;

namespace Engine;

/// <summary>A kind of ground: its grass in three lights, and what shows where many feet go.</summary>
public sealed record GroundTone(string Name, Vector3 Main, Vector3 Sunny, Vector3 Deep, Vector3 Bare);

/// <param name="Soft">How wide the passage into the next tone is.</param>
public sealed record GroundPatch(string Tone, LandShape Shape, float Soft);

/// <summary>Things of one sort strewn over a piece of land.</summary>
/// <param name="Models">Paths; one that stands there twice is twice as frequent.</param>
/// <param name="Gap">The usual distance between two of them.</param>
/// <param name="Chance">How many of the places are taken, 0 to 1.</param>
/// <param name="Clumps">How much they keep together, 0 to 1.</param>
/// <param name="IsWood">Trees that darken the ground below them; others are undergrowth, which gives way to whatever is built.</param>
public sealed record Growth(string[] Models, LandShape Shape, float Gap, float Chance, float Clumps, Vector2 Size, bool IsWood, int Seed);

/// <param name="Turn">Degrees, clockwise seen from above.</param>
/// <param name="IsTree">Nobody walks or builds where it stands.</param>
public sealed record LandThing(string Model, Vector2 At, float Turn, float Size, float Lift, bool IsTree);

/// <summary>
/// A part of the land described in a file, in cells of the map: x to the right, y towards the viewer. Several files
/// together make the land. See <see cref="LandFileReader"/> for the words.
/// </summary>
public sealed class LandFile : Asset
{
    /// <summary>Kinds of ground that it defines, for all files.</summary>
    public List<GroundTone> Tones { get; } = [];

    public List<GroundPatch> Grounds { get; } = [];

    public List<Ribbon> Rivers { get; } = [];

    public List<Ribbon> Paths { get; } = [];

    public List<Ribbon> Hills { get; } = [];

    /// <summary>Places where water and steep ground can be crossed.</summary>
    public List<LandShape> Fords { get; } = [];

    public List<Growth> Growths { get; } = [];

    public List<LandThing> Things { get; } = [];

    /// <summary>Models of the clouds that stand along the border of the unknown.</summary>
    public List<string> Clouds { get; } = [];

    /// <summary>The known land; beyond it lies mist for ever.</summary>
    public List<LandShape> Known { get; } = [];
}

/// <summary>An area of the map, as a distance: negative inside, positive outside.</summary>
public sealed class LandShape
{
    private readonly Ribbon? _along;
    private readonly Vector2 _low;
    private readonly Vector2 _high;

    public LandShape(Ribbon along) => _along = along;

    public LandShape(Vector2 low, Vector2 high) => (_low, _high) = (low, high);

    public float Distance(Vector2 at, float limit = 8)
    {
        if (_along != null)
            return _along.Distance(at, limit);
        var outside = Vector2.Max(_low - at, at - _high);
        return outside is { X: > 0, Y: > 0 } ? outside.Length() : MathF.Max(outside.X, outside.Y);
    }
}

/// <summary>
/// Reads files like
/// <code>
/// &lt;land models="Models/World/"&gt;
///   &lt;tone name="mud" main="Earth" sunny="Sand" deep="Soil" bare="Soil"/&gt;
///   &lt;ground tone="mud" area="48 84 20 60" soft="5"/&gt;
///   &lt;river along="46 54 1.2, 41 44 1.3"/&gt; &lt;path along="…"/&gt; &lt;hill along="…"/&gt;
///   &lt;wood along="…" models="fir-0 fir-1 oak-0" gap="1.6"/&gt; &lt;growth area="…" models="tuft-0" chance="0.3" clumps="0.5"/&gt;
///   &lt;known area="0 0 100 80"/&gt; &lt;clouds models="cloud-0 cloud-1"/&gt;
///   &lt;thing model="rock" at="34 23" turn="10" size="1" lift="0" blocks="true"/&gt; &lt;ford area="33 20 2 6"/&gt;
/// &lt;/land&gt;
/// </code>
/// The first "models" stands before the names of all others. Areas are x, y, width and height; lines are points with half their width. Colours are names of the palette or #rrggbb.
/// </summary>
internal sealed class LandFileReader : IAssetReader<LandFile>
{
    public IReadOnlyList<string> Endings { get; } = [".land"];

    public LandFile Read(AssetFile file, World world)
    {
        var land = new LandFile();
        var seed = 0;
        var root = XElement.Parse(file.Text, LoadOptions.SetLineInfo);
        foreach (var element in root.Elements())
        {
            try
            {
                ReadElement(land, element, file.Name.Length + (seed++ * 31), (string?)root.Attribute("models") ?? "");
            }
            catch (Exception fault) when (fault is FormatException or KeyNotFoundException or ArgumentException)
            {
                throw new FormatException($"line {((IXmlLineInfo)element).LineNumber}: {fault.Message}", fault);
            }
        }
        return land;
    }

    private static void ReadElement(LandFile land, XElement element, int seed, string folder)
    {
        string Text(string name, string? other = null) => element.Attribute(name)?.Value ?? other ?? throw new FormatException($"<{element.Name}> needs \"{name}\".");
        string[] Models() => [.. Text("models").Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(name => folder + name)];
        float Number(string name, float other) => element.Attribute(name) is { } given ? float.Parse(given.Value, CultureInfo.InvariantCulture) : other;
        LandShape ShapeOf() => element.Attribute("area") is { } area ? AreaOf(area.Value) : new LandShape(Ribbon.Parse(Text("along")));
        switch (element.Name.LocalName)
        {
            case "tone":
                land.Tones.Add(new GroundTone(Text("name"), Colour(Text("main")), Colour(Text("sunny")), Colour(Text("deep")), Colour(Text("bare", "Earth"))));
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
                land.Hills.Add(Ribbon.Parse(Text("along")));
                break;
            case "clouds":
                land.Clouds.AddRange(Models());
                break;
            case "ford":
                land.Fords.Add(ShapeOf());
                break;
            case "known":
                land.Known.Add(ShapeOf());
                break;
            case "wood" or "growth":
                var isWood = element.Name.LocalName == "wood";
                var size = Text("size", "0.85 1.15").Split(' ').Select(part => float.Parse(part, CultureInfo.InvariantCulture)).ToArray();
                land.Growths.Add(new Growth(
                    Models(), ShapeOf(), Number("gap", isWood ? 1.7f : 1.1f), Number("chance", isWood ? 0.9f : 0.3f),
                    Number("clumps", isWood ? 0 : 0.5f), new Vector2(size[0], size[^1]), isWood, (int)Number("seed", seed)));
                break;
            case "thing":
                var at = Numbers(Text("at"), 2);
                land.Things.Add(new LandThing(folder + Text("model"), new Vector2(at[0], at[1]), Number("turn", 0), Number("size", 1), Number("lift", 0), Text("blocks", "false") == "true"));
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
