using System.Xml.Linq;

namespace Engine;

/// <summary>How a text looks. Lengths are canvas units; fat, space and bounce are shares of the letters' size.</summary>
public sealed class TextStyle : Asset
{
    public float Size = 17;

    /// <summary>Colour at the top of the letters.</summary>
    public Color Top = new(0x5E, 0x36, 0x20);

    /// <summary>Colour at their feet; none: the same.</summary>
    public Color? Bottom;

    public Color Edge = new(0x3A, 0x21, 0x16);

    public float Outline;

    /// <summary>How far a shadow in the outline's colour falls.</summary>
    public float Drop;

    /// <summary>Makes the strokes heavier.</summary>
    public float Fat;

    /// <summary>Added between the letters.</summary>
    public float Space;

    /// <summary>Tips every second letter up or down a little.</summary>
    public float Bounce;

    /// <summary>From line to line.</summary>
    public float Leading = 1.32f;

    public static readonly TextStyle Plain = new() { Name = "Plain" };
}

/// <summary>All styles stand in one sheet, so that they can be seen and changed side by side.</summary>
internal sealed class TextStyleReader : IAssetReader<TextStyle>
{
    private const string Sheet = "Styles/Texts";

    private Dictionary<string, TextStyle>? _styles;

    public IReadOnlyList<string> Endings { get; } = [];

    public TextStyle Read(AssetFile file, World world) => throw new NotSupportedException();

    public TextStyle? Find(string path, World world)
    {
        _styles ??= ReadSheet(world);
        return _styles.GetValueOrDefault(path);
    }

    public TextStyle? StandIn(string path, World world) => TextStyle.Plain;

    private static Dictionary<string, TextStyle> ReadSheet(World world)
    {
        var styles = new Dictionary<string, TextStyle>();
        if (world.Assets.TryLoad<TextAsset>(Sheet) is not { } sheet)
            return styles;
        foreach (var element in XDocument.Parse(sheet.Text).Root!.Elements())
        {
            var style = new TextStyle { Name = element.Name.LocalName };
            foreach (var attribute in element.Attributes())
            {
                var member = Members.Find(typeof(TextStyle), attribute.Name.LocalName);
                if (member is null)
                    world.Log.Error($"{Sheet}: a text style has no \"{attribute.Name}\".");
                else
                    member.Set(style, TextValue.Read(attribute.Value, member.Type, world, world.Log.Error));
            }
            styles[style.Name] = style;
        }
        return styles;
    }
}
