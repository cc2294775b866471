using System.Globalization;
using System.Numerics;
using System.Xml.Linq;

namespace Engine;

/// <summary>How a surface takes the light.</summary>
public enum MaterialLook
{
    /// <summary>Lit by sun and sky.</summary>
    Painted,

    /// <summary>Shown in its own colours; see-through where they are.</summary>
    Flat,

    /// <summary>Adds its colours to what lies behind.</summary>
    Shining,
}

/// <summary>
/// The look of a surface, shared by all who use it. Take a <see cref="Copy"/> to change one thing alone. Values have
/// names; those that are drawn are Color, Cover, Offset, Scale, and for flat ones Through: how strongly they show through
/// what stands before them. Others are kept for whoever reads them.
/// </summary>
public sealed class Material : Asset
{
    private readonly Dictionary<string, Vector4> _values = new(StringComparer.OrdinalIgnoreCase);

    public MaterialLook Look { get; set; }

    public Texture? Picture { get; set; }

    public Color Color
    {
        get => GetColor("Color");
        set => SetColor("Color", value);
    }

    /// <summary>Moves the picture on the surface.</summary>
    public Vector2 PictureOffset
    {
        get => new(GetVector("Offset").X, GetVector("Offset").Y);
        set => SetVector("Offset", new Vector4(value, 0, 0));
    }

    public Material Copy()
    {
        var copy = new Material { Name = Name, Look = Look, Picture = Picture };
        foreach (var (name, value) in _values)
            copy._values[name] = value;
        return copy;
    }

    public Vector4 GetVector(string name) => _values.TryGetValue(Plain(name), out var value) ? value
        : Plain(name) is "Color" or "Scale" ? Vector4.One : Vector4.Zero;

    public void SetVector(string name, Vector4 value) => _values[Plain(name)] = value;

    public float GetFloat(string name) => GetVector(name).X;

    public void SetFloat(string name, float value) => SetVector(name, new Vector4(value, 0, 0, 0));

    public Color GetColor(string name)
    {
        var value = GetVector(name);
        return Color.Of(value.X, value.Y, value.Z, value.W);
    }

    public void SetColor(string name, Color colour) => SetVector(name, new Vector4(colour.R, colour.G, colour.B, colour.A) / 255);

    private static string Plain(string name) => name.TrimStart('_');
}

/// <summary>Reads lines like <c>&lt;material look="Flat" picture="Park/cell" Color="#8dee5cc0"/&gt;</c>.</summary>
internal sealed class MaterialReader : IAssetReader<Material>
{
    public IReadOnlyList<string> Endings { get; } = [".material"];

    public Material Read(AssetFile file, World world)
    {
        var material = new Material();
        foreach (var attribute in XElement.Parse(file.Text).Attributes())
        {
            var (name, value) = (attribute.Name.LocalName, attribute.Value);
            if (name == "look")
                material.Look = Enum.Parse<MaterialLook>(value);
            else if (name == "picture")
                material.Picture = world.Assets.Load<Texture>(value);
            else if (value.StartsWith('#'))
                material.SetColor(name, Color.Parse(value));
            else
                material.SetVector(name, Numbers(value));
        }
        return material;
    }

    public Material StandIn(string path, World world) => new() { Name = path, Color = new Color(240, 127, 155) };

    private static Vector4 Numbers(string text)
    {
        var numbers = text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(part => float.Parse(part, CultureInfo.InvariantCulture)).ToArray();
        return new Vector4(numbers.ElementAtOrDefault(0), numbers.ElementAtOrDefault(1), numbers.ElementAtOrDefault(2), numbers.ElementAtOrDefault(3));
    }
}
