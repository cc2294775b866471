using System.Globalization;
using System.Xml.Linq;
using Tuppets.Content.Builder;

namespace Tuppets.Content.Looks;

/// <summary>
/// Completes the looks of park objects: the components of each kind, and a scene template for every object that has none
/// of its own in resources/Prefabs/Park. See looks.xml.
/// </summary>
public sealed class ParkLooks : IContentText
{
    public const string Templates = "resources/Prefabs/Park/";

    const string Manifest = "cdn/assets/Manifests/gameobjects.xml", Models = "Models/World/";

    public void Add(ContentTree tree)
    {
        if (!tree.Has(Manifest))
            return;
        var looks = XDocument.Load(tree.Folders.Full("looks/looks.xml")).Root!;
        var kinds = looks.Elements("kind").ToDictionary(kind => Text(kind, "type"));
        var own = looks.Elements("look").ToDictionary(look => Text(look, "name"));
        // The manifest is handed out as the tree holds it, with all that is added here.
        var manifest = tree.Xml(Manifest).Root!;
        var sizes = new SortedDictionary<string, XElement>(StringComparer.Ordinal);
        foreach (var thing in manifest.Elements("gameobjects").Elements("gameobject"))
        {
            if (!kinds.TryGetValue(Text(thing, "type"), out var kind))
                continue;
            var (id, (width, height)) = (Text(thing, "id"), SizeOf(thing));
            var size = $"{width}x{height}";
            sizes[size] = Component(size, width, height);
            var look = own.GetValueOrDefault(id) ?? new XElement("look");
            if (!thing.Elements("component").Any())
                thing.Add(kind.Elements("component").Select(component => Filled(component, id, size, Text(look, "activity"))));
            AddTemplate(tree, id, kind, look, width, height);
            if (Text(look, "rest") is { Length: > 0 } rest)
                AddTemplate(tree, id + "_empty", kind, new XElement("look", new XAttribute("models", rest), look.Attribute("tint")), width, height);
        }
        manifest.Add(new XElement("gamecomponents", sizes.Values, new XElement("gamecomponent", new XAttribute("id", "nothing"), new XAttribute("type", "object"))));
    }

    static string Text(XElement element, string attribute) => (string?)element.Attribute(attribute) ?? "";

    static (int Width, int Height) SizeOf(XElement thing)
    {
        var rects = thing.Elements("occupation").Elements("rect").ToList();
        int Reach(string from, string size) => rects.Select(rect => (int)rect.Attribute(from)! + (int)rect.Attribute(size)!).DefaultIfEmpty(1).Max();
        return (Reach("x", "width"), Reach("y", "height"));
    }

    /// <summary>One template in the middle of the ground.</summary>
    static XElement Component(string id, int width, int height) => new("gamecomponent",
        new XAttribute("id", id),
        new XAttribute("type", "object"),
        new XElement("visualobject",
            new XAttribute("id", "body"),
            new XElement("element", new XElement("prefab", new XAttribute("offsetX", Number(width / 2f)), new XAttribute("offsetY", Number(-height / 2f))))));

    static XElement Filled(XElement component, string id, string size, string activity)
    {
        var filled = new XElement(component);
        foreach (var attribute in filled.Attributes())
            attribute.Value = attribute.Value.Replace("{id}", id).Replace("{size}", size).Replace("{activity}", activity);
        return filled;
    }

    static void AddTemplate(ContentTree tree, string name, XElement kind, XElement look, int width, int height)
    {
        if (tree.Has($"{Templates}{name}.xml"))
            return;
        var models = Text(look, "models").Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (models.Length == 0 && tree.HasResource(Models + ModelOf(name)))
            models = [ModelOf(name)];
        var template = new XElement("use", new XAttribute("template", "Prefabs/ParkKinds/" + Text(kind, "template")), new XAttribute("name", name));
        template.Add(new XElement("ParkModel",
            new XAttribute("Models", string.Join('|', (models.Length > 0 ? models : [Text(kind, "standin")]).Select(model => Models + model))),
            models.Length == 0 ? new XAttribute("IsStandIn", "true") : null,
            Text(look, "tint") is { Length: > 0 } tint ? new XAttribute("Tint", tint) : null,
            Text(look, "scale") is { Length: > 0 } scale ? new XAttribute("Scale", scale) : null));
        template.Add(new XElement("set", new XAttribute("on", "#ground"), new XAttribute("component", "GroundMark"), new XAttribute("Size", $"{width} {height}")));
        tree.AddText($"{Templates}{name}.xml", template + "\n");
    }

    /// <summary>The model that belongs to an object by its name: "building_grass_hut" is "grass-hut".</summary>
    static string ModelOf(string name) => name[(name.IndexOf('_') + 1)..].Replace('_', '-');

    static string Number(float value) => value.ToString(CultureInfo.InvariantCulture);
}
