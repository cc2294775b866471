/*
 * Goes through the objects of the manifest, gives components to those that have none, and writes a
 * scene template for those without one. The kind of an object supplies what is common and its look
 * what is special; buildings with a plan go to AddBuilding first and the rest to AddTemplate.
 * AddTemplate gathers models, parts, anchors, spots and ground in one element and then stores it
 * as text. The components for the sizes met on the way are collected and join the manifest at the
 * end, as do the templates for crops and scaffolds in the tree.
 */
using System.Globalization;
using System.IO;
using System.Xml.Linq;
using Tuppets.Content.Builder;

namespace Tuppets.Content.Looks;

/// <summary>
/// Completes the looks of park objects: the components of each kind, and a scene template for every object that has none
/// of its own in resources/Prefabs/Park. See looks.xml.
/// </summary>
public sealed partial class ParkLooks : IContentText
{
    public const string Templates = "resources/Prefabs/Park/";

    private const string Manifest = "cdn/assets/Manifests/gameobjects.xml", Models = "Models/World/";

    public void Add(ContentTree tree)
    {
        if (!tree.Has(Manifest))
            return;
        var looks = XDocument.Load(tree.Folders.Full("looks/looks.xml")).Root!;
        // ToDictionary throws if a type occurs twice, and so it does for the names of the looks
        // below.
        var kinds = looks.Elements("kind").ToDictionary(kind => Text(kind, "type"));
        var own = looks.Elements("look").ToDictionary(look => Text(look, "name"));
        // The manifest is handed out as the tree holds it, with all that is added here.
        var manifest = tree.Xml(Manifest).Root!;
        var plans = BuildingPlan.All(tree.Folders);
        // Sorting by ordinal keeps the output the same whatever the order of the objects or the
        // culture of the machine.
        var sizes = new SortedDictionary<string, XElement>(StringComparer.Ordinal);
        foreach (var thing in manifest.Elements("gameobjects").Elements("gameobject"))
        {
            // An object whose type has no kind is left as it is.
            if (!kinds.TryGetValue(Text(thing, "type"), out var kind))
                continue;
            var (id, (width, height)) = (Text(thing, "id"), SizeOf(thing));
            var size = $"{width}x{height}";
            // Objects of one size share a component, so writing it again changes nothing. For
            // "3x2" the template stands at 1.5 and -1, the middle of the ground.
            sizes[size] = Component(size, width, height);
            // An empty look answers "" to each question for an attribute, which spares the code
            // below a check for null.
            var look = own.GetValueOrDefault(id) ?? new XElement("look");
            // Components written in the manifest itself are kept, and nothing is mixed into them.
            if (!thing.Elements("component").Any())
                thing.Add(kind.Elements("component").Concat(look.Elements("component")).Select(component => Filled(component, id, size, Text(look, "activity"))));
            // A field of 4x4 gets four tiles with the suffixes 00, 01, 10 and 11. The halves are
            // whole numbers, so an odd row or column stays without a tile.
            if (Text(kind, "type") == "field")
                sizes["crops" + size] = Tiles("crops" + size, width, height);
            if (!plans.TryGetValue(id, out var plan) || !AddBuilding(tree, thing, plan, look, GroundOf(kind, width, height)))
                AddTemplate(tree, id, kind, look, thing);
            // The resting state takes over the "set" elements of the look but not its activity, so
            // it gets no spots beside it.
            if (Text(look, "rest") is { Length: > 0 } rest)
                AddTemplate(tree, id + "_empty", kind, new XElement("look", new XAttribute("models", rest), look.Elements("set")), thing);
        }
        // The file name turns hyphens into underscores: a model "crop-x" gives the template
        // "crop_x". The path from the list already starts with "Models/World", so no prefix is
        // added.
        foreach (var crop in ResourceList.Below(tree, "Models/World").Where(path => Path.GetFileName(path).StartsWith("crop-", StringComparison.Ordinal)))
            tree.AddText($"{Templates}{Path.GetFileName(crop).Replace('-', '_')}.xml", WithParts(tree, new("use", new XAttribute("template", "Prefabs/ParkKinds/crop"), new XElement("ParkModel", new XAttribute("Models", crop))), [crop]) + "\n");
        foreach (var scaffold in ResourceList.Below(tree, "Models/World").Where(path => Path.GetFileName(path).StartsWith("scaffold-", StringComparison.Ordinal)))
            tree.AddText($"{Templates}{Path.GetFileName(scaffold).Replace('-', '_')}.xml", new XElement("object", new XElement("ModelView", new XAttribute("Model", scaffold))) + "\n");
        // This waits until the loop is done, when the sizes are complete.
        manifest.Add(new XElement("gamecomponents", sizes.Values, new XElement("gamecomponent", new XAttribute("id", "nothing"), new XAttribute("type", "object"))));
    }

    /// <summary>
    /// A missing attribute reads as "", so callers test the length and not for null.
    /// </summary>
    private static string Text(XElement element, string attribute) => (string?)element.Attribute(attribute) ?? "";

    private static (int Width, int Height) SizeOf(XElement thing)
    {
        var rects = thing.Elements("occupation").Elements("rect").ToList();
        // The size is the farthest edge counted from 0: rects at x 0 with width 2 and at x 2 with
        // width 1 reach 3. An object without rects counts as one cell, while a rect that lacks a
        // number throws.
        int Reach(string from, string size) => rects.Select(rect => (int)rect.Attribute(from)! + (int)rect.Attribute(size)!).DefaultIfEmpty(1).Max();
        return (Reach("x", "width"), Reach("y", "height"));
    }

    /// <summary>One template in the middle of the ground.</summary>
    private static XElement Component(string id, int width, int height) => new("gamecomponent",
        new XAttribute("id", id),
        new XAttribute("type", "object"),
        new XElement("visualobject",
            new XAttribute("id", "body"),
            new XElement("element", new XElement("prefab", new XAttribute("offsetX", Number(width / 2f)), new XAttribute("offsetY", Number(-height / 2f))))));

    /// <summary>Templates that fill two cells each way, side by side.</summary>
    private static XElement Tiles(string id, int width, int height) => new("gamecomponent",
        new XAttribute("id", id),
        new XAttribute("type", "object"),
        new XElement("visualobject",
            new XAttribute("id", "crops"),
            from x in Enumerable.Range(0, width / 2)
            from y in Enumerable.Range(0, height / 2)
            select new XElement("element", new XElement("prefab", new XAttribute("suffix", $"{x}{y}"), new XAttribute("offsetX", Number((2 * x) + 1)), new XAttribute("offsetY", Number((-2 * y) - 1))))));

    private static XElement Filled(XElement component, string id, string size, string activity)
    {
        // Works on a copy, because the element from looks.xml serves other objects of the same
        // kind. The marks are replaced in its own attributes, not in those of its children.
        var filled = new XElement(component);
        foreach (var attribute in filled.Attributes())
            attribute.Value = attribute.Value.Replace("{id}", id).Replace("{size}", size).Replace("{activity}", activity);
        return filled;
    }

    private static void AddTemplate(ContentTree tree, string name, XElement kind, XElement look, XElement thing)
    {
        var (width, height) = SizeOf(thing);
        // A template made by hand, or written earlier in this run, is not replaced.
        if (tree.Has($"{Templates}{name}.xml"))
            return;
        var models = Text(look, "models").Split(' ', StringSplitOptions.RemoveEmptyEntries);
        // Models named by the kind go before those of the look, and the model found by name comes
        // last, if it exists.
        if (Text(kind, "models") is { Length: > 0 } all)
            models = [all.Replace("{size}", $"{width}x{height}")];
        else if (models.Length == 0 && tree.HasResource(Models + ModelOf(name)))
            models = [ModelOf(name)];
        var template = new XElement("use", new XAttribute("template", "Prefabs/ParkKinds/" + Text(kind, "template")), new XAttribute("name", name));
        template.Add(new XElement("ParkModel",
            new XAttribute("Models", string.Join('|', (models.Length > 0 ? models : [Text(kind, "standin")]).Select(model => Models + model))),
            models.Length == 0 ? new XAttribute("IsStandIn", "true") : null,
            Text(look, "scale") is { Length: > 0 } scale ? new XAttribute("Scale", scale) : null));
        // Called for what it adds to the template; the result is the same element.
        WithParts(tree, template, models.Select(model => Models + model));
        AddAnchors(tree, template, models);
        // Spots come from the first model alone, since the others are choices for the same place.
        template.Add(models.Take(1).SelectMany(model => ModelParts.SpotsOf(FileOf(tree, model))).Select(spot => SpotOf(spot, 0)));
        // This has to follow the spots of the model, which it reads, and comes before those beside
        // it, which therefore get no approach.
        if (Text(kind, "type") == "construction" && models.Length > 0)
            AddWorkingGround(tree, thing, template, [models[0]], false);
        if (Text(look, "activity") is { Length: > 0 } activity && models.Length > 0)
            template.Add(SpotsBeside(tree, models[0], activity, width).Select(spot => SpotOf(spot, 0)));
        template.Add(new XElement("set", new XAttribute("on", "#ground"), new XAttribute("component", "GroundMark"), new XAttribute("Size", GroundOf(kind, width, height))));
        LookExtras.Add(template, look);
        // Here the spots beside the field are in the template already, so they count in the choice
        // of cells and get an approach as well.
        if (Text(kind, "type") == "field" && models.Length > 0)
            AddWorkingGround(tree, thing, template, [models[0]], false);
        // From here on the template is text, so whatever is to be in it must be added before.
        tree.AddText($"{Templates}{name}.xml", template + "\n");
    }

    /// <summary>Where many feet go the ground has no corners: there its mark is smaller and reaches beyond itself.</summary>
    private static string GroundOf(XElement kind, int width, int height)
    {
        // The inset is taken off on both sides: 4 by 3 with an inset of 0.5 gives "3 2". An inset
        // too large for the ground ends at 0, not below.
        var inset = (float?)kind.Attribute("inset") ?? 0;
        return $"{Number(MathF.Max(0, width - (2 * inset)))} {Number(MathF.Max(0, height - (2 * inset)))}";
    }

    /// <summary>Lets smoke, fire and light come from where the models have a place for them: "smoke_2" is a second chimney.</summary>
    private static void AddAnchors(ContentTree tree, XElement template, string[] models)
    {
        // Distinct keeps an anchor that several models share from being added more than once. An
        // anchor without a template of its own is passed over.
        foreach (var anchor in models.SelectMany(model => ModelParts.AnchorsOf(tree.FullSourceOf($"resources/{Models}{model}.glb"))).Distinct())
            if ("Prefabs/ParkAnchors/" + anchor.Split('_')[0] is var living && tree.HasResource(living))
                template.Add(new XElement("use", new XAttribute("template", living), new XAttribute("name", anchor), new XElement("ModelAnchor", new XAttribute("Of", "#body"))));
    }

    /// <summary>Adds an object for each part that comes and goes.</summary>
    private static XElement WithParts(ContentTree tree, XElement template, IEnumerable<string> models)
    {
        // A part whose name yields no flags is seen at all times and needs no object.
        foreach (var part in models.SelectMany(model => ModelParts.Of(tree.FullSourceOf($"resources/{model}.glb"))).Distinct())
            if (FlagsOf(part) is { } flags)
                template.Add(new XElement("object", new XAttribute("name", part), new XElement("ModelPart", new XAttribute("Of", "#body")), new XElement("VisualStateComponent", flags)));
        return template;
    }

    /// <summary>When a part of a model is to be seen: "level2" while so much is left, "left2" while two uses are left.</summary>
    private static XAttribute? FlagsOf(string part)
    {
        // One digit at the end is read, so "level12" would be split into "level1" and 2 and match
        // nothing.
        if (!char.IsDigit(part[^1]))
            return null;
        var number = part[^1] - '0';
        // Names the flags of all lower numbers: "left2" is hidden by "skips_left_0|skips_left_1"
        // and so stays in sight while two or more are left.
        XAttribute Not(string flag) => new("ForbiddenStateFlags", string.Join('|', Enumerable.Range(0, number).Select(n => flag + n)));
        return part[..^1] switch
        {
            "left" => Not("skips_left_"),
            "level" => new("RequiredStateFlags", part),
            _ => null,
        };
    }

    /// <summary>The model that belongs to an object by its name: "building_grass_hut" is "grass-hut".</summary>
    private static string ModelOf(string name) => name[(name.IndexOf('_') + 1)..].Replace('_', '-');

    /// <summary>
    /// The point must not become a comma on some machines, since these numbers are parsed again
    /// with the invariant culture.
    /// </summary>
    private static string Number(float value) => value.ToString(CultureInfo.InvariantCulture);
}
