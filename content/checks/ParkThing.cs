/*
 * Reads the objects of the park for the checks: their cells from the manifest, their models and
 * spots from the templates that their components name. All makes one ParkThing for each object
 * that is no figure, and its constructor walks the templates at once through Read, which fills
 * Models, OwnModels, Spots and HasStandIn. Each nested object multiplies its place with that of
 * the one around it, so a ShownModel holds its final place, and Solid can move the corners of the
 * model with it.
 */
using System.Globalization;
using System.Numerics;
using System.Xml.Linq;
using Tuppets.Content.Builder;
using Tuppets.Content.Looks;

namespace Tuppets.Content.Checks;

/// <summary>A model in a template, with its place there.</summary>
/// <param name="Flags">The states in which alone it is seen.</param>
internal sealed record ShownModel(string Path, Matrix4x4 Place, string[] Flags);

/// <summary>
/// A spot from an AnimationSpotComponent, at the place of the object that holds it. Kind is
/// "default" and Level 0 where the template gives none.
/// </summary>
internal sealed record ShownSpot(Vector3 At, string Activity, string Kind, int Level);

/// <summary>An object of the park as its manifest and its templates show it. The middle of its cells is the origin.</summary>
internal sealed class ParkThing
{
    private const string Manifest = "cdn/assets/Manifests/gameobjects.xml", Templates = "resources/Prefabs/Park/";

    /// <summary>
    /// Types that All leaves out, compared with case.
    /// </summary>
    private static readonly string[] Figures = ["animal", "Pets", "worker"];

    private readonly ContentTree _tree;
    private readonly XElement _definition;

    private ParkThing(ContentTree tree, XElement definition)
    {
        (_tree, _definition) = (tree, definition);
        var rects = definition.Elements("occupation").Elements("rect").ToList();
        // The farthest edge of all rects: x 0 with width 2 and x 2 with width 1 reach 3, so Half
        // is 1.5. Without rects the reach is 1, one cell.
        float Reach(string from, string size) => rects.Select(rect => (int)rect.Attribute(from)! + (int)rect.Attribute(size)!).DefaultIfEmpty(1).Max();
        Half = new Vector2(Reach("x", "width"), Reach("y", "height")) / 2;
        // Templates that don't exist are skipped here and can be asked for through
        // MissingTemplates.
        foreach (var skin in Skins.Where(skin => tree.Has($"{Templates}{skin}.xml")))
            Read(tree.Xml($"{Templates}{skin}.xml").Root!, Matrix4x4.Identity, skin == Id);
    }

    public string Id => Text(_definition, "id");
    public string Type => Text(_definition, "type");

    /// <summary>Half its width and depth.</summary>
    public Vector2 Half { get; }

    /// <summary>
    /// A component without a state gives an empty text, and a state can come more than once.
    /// </summary>
    public IEnumerable<string> States => _definition.Elements("component").Select(component => Text(component, "state"));
    public IEnumerable<string> MissingTemplates => Skins.Where(skin => !_tree.Has($"{Templates}{skin}.xml"));

    /// <summary>Of all its render states.</summary>
    public List<ShownModel> Models { get; } = [];

    /// <summary>Of the template of its own name, like <see cref="Spots"/>.</summary>
    public List<ShownModel> OwnModels { get; } = [];

    public List<ShownSpot> Spots { get; } = [];
    public bool HasStandIn { get; private set; }

    /// <summary>
    /// Several components may share a skin; Distinct keeps its models from being read twice.
    /// </summary>
    private IEnumerable<string> Skins => _definition.Elements("component").Select(component => Text(component, "skin")).Where(skin => skin.Length > 0).Distinct();

    /// <summary>All that stands still in the park.</summary>
    public static IEnumerable<ParkThing> All(ContentTree tree) => !tree.Has(Manifest) ? [] :
        tree.Xml(Manifest).Descendants("gameobject").Where(thing => !Figures.Contains(Text(thing, "type"))).Select(thing => new ParkThing(tree, thing));

    public Fault Fault(string text) => _tree.FaultAt(Manifest, _definition, $"{Id}: {text}");

    /// <summary>
    /// Corners relative to the middle of the cells. A model without a file gives none, so callers
    /// have to cope with an empty array.
    /// </summary>
    public Vector3[] Solid(ShownModel model) => !_tree.Has($"resources/{model.Path}.glb") ? [] :
        Array.ConvertAll(ModelParts.SolidOf(_tree.FullSourceOf($"resources/{model.Path}.glb")), corner => Vector3.Transform(corner, model.Place));

    private static string Text(XElement? element, string attribute) => (string?)element?.Attribute(attribute) ?? "";

    private static float[] Numbers(XElement element, string attribute) => [.. Text(element, attribute).Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(number => float.Parse(number, CultureInfo.InvariantCulture))];

    /// <summary>
    /// Calls itself for nested objects: above is the place of the object around this one, and isOwn
    /// is handed down unchanged.
    /// </summary>
    private void Read(XElement thing, Matrix4x4 above, bool isOwn)
    {
        // The order counts: vectors are multiplied from the left, so a model is scaled, turned,
        // moved and only then placed by what is above. Of scale "2 3 4" only the 2 is used; turn
        // is in degrees, so 90 becomes half of pi. A missing value leaves size, turn or place as
        // it is, and so does "at" with other than three numbers.
        var place = Matrix4x4.CreateScale(Numbers(thing, "scale") is [var scale, ..] ? scale : 1) * Matrix4x4.CreateRotationY((Numbers(thing, "turn") is [var turn] ? turn : 0) * MathF.PI / 180)
            * Matrix4x4.CreateTranslation(Numbers(thing, "at") is [var x, var y, var z] ? new(x, y, z) : default) * above;
        // These flags hold for the models of this object alone; nested objects read their own.
        var flags = Text(thing.Element("VisualStateComponent"), "RequiredStateFlags").Split('|', StringSplitOptions.RemoveEmptyEntries);
        foreach (var element in thing.Elements())
        {
            if (element.Name.LocalName is "object" or "use")
                Read(element, place, isOwn);
            else if (element.Name == "AnimationSpotComponent" && isOwn)
                Spots.Add(new(place.Translation, Text(element, "Activity"), (string?)element.Attribute("ActivityType") ?? "default", (int?)element.Attribute("UpgradeLevel") ?? 0));
            // Once true it stays true, whichever template or depth it comes from.
            HasStandIn |= Text(element, "IsStandIn") == "true";
            // Models can list several paths with "|" between them, Model names one; an attribute
            // that is absent adds nothing.
            foreach (var path in (Text(element, "Models") + Text(element, "Model")).Split('|', StringSplitOptions.RemoveEmptyEntries))
            {
                // The component's own Scale comes on top of the object's: 0.5 within an object of
                // scale 2 shows the model at its normal size.
                Models.Add(new(path, Matrix4x4.CreateScale(Numbers(element, "Scale") is [var size] ? size : 1) * place, flags));
                if (isOwn)
                    OwnModels.Add(Models[^1]);
            }
        }
    }
}
