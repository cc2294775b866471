/*
 * Turns the XML of an object into a flat list of models with their places and colours. The
 * constructor indexes templates, models and building stages by name; FileOf picks the file for a
 * name, Root loads it and Collect walks it, carrying the transform down through nested objects and
 * used templates. A later stage of a building has no file of its own: it is the building's scene
 * with other models put in.
 */
using System.Globalization;
using System.IO;
using System.Numerics;
using System.Xml.Linq;
using Tuppets.Content.Builder;
using Tuppets.Content.Looks;

namespace Tuppets.Content.Art;

/// <summary>One model of a scene: its file below content/, its place in the game's axes and its colours.</summary>
internal sealed record CardPart(string File, Matrix4x4 Place, Vector3 Tint, string[] Shapes, IReadOnlyDictionary<string, Vector3> Dyes);

/// <summary>
/// What an object of the park looks like. Its scene template tells; as long as it has none, a file in art/cards/objects does,
/// which is written like one. Figures move in the park, so their pictures have files of their own too.
/// </summary>
internal sealed class CardScene
{
    private const string StandIns = "art/cards/objects";

    private static readonly string[] Materials = ["hair", "skin", "cloth", "shoe", "accessory"];

    private readonly ContentFolders _folders;
    /// <summary>
    /// Lookups, not dictionaries: file names may repeat in different folders, where the first is
    /// taken, and an unknown name gives an empty sequence instead of throwing.
    /// </summary>
    private readonly ILookup<string, string> _templates, _models;
    private readonly Dictionary<string, (string Building, int Stage)> _stages;

    public CardScene(ContentFolders folders)
    {
        _folders = folders;
        // A building "building_x" with last stage 2 gives "upgrade_building_x_1" and
        // "upgrade_building_x_2".
        _stages = BuildingPlan.All(folders).SelectMany(plan => Enumerable.Range(1, plan.Value.LastStage).Select(stage => (plan.Key, stage))).ToDictionary(s => $"upgrade_{s.Key}_{s.stage}");
        _templates = folders.FilesBelow("resources").Where(f => f.EndsWith(".xml", StringComparison.Ordinal) && !f.Contains("/Agents/")).ToLookup(f => Path.GetFileNameWithoutExtension(f), StringComparer.Ordinal);
        _models = folders.FilesBelow("models").Where(f => f.EndsWith(".glb", StringComparison.Ordinal) && !f.Contains("/Animations/")).ToLookup(f => Path.GetFileNameWithoutExtension(f), StringComparer.Ordinal);
    }

    /// <summary>All objects that have a card, and the later stages of buildings.</summary>
    public IEnumerable<string> Names => _folders.FilesBelow(StandIns).Select(f => Path.GetFileNameWithoutExtension(f)!)
        .Concat(_stages.Keys.Where(stage => File.Exists(_folders.Full(FileOf(stage)))));

    /// <summary>The files that the picture depends on.</summary>
    public string[] Sources(string name) => [FileOf(name), .. Parts(name).Select(p => p.File).Distinct()];

    public string Ground(string name) => (string?)Root(name).Attribute("ground") ?? "meadow";

    /// <summary>
    /// Reads the XML again on each call and throws if the object has no file.
    /// </summary>
    public IReadOnlyList<CardPart> Parts(string name)
    {
        var parts = new List<CardPart>();
        Collect(Root(name), Matrix4x4.Identity, parts);
        return parts;
    }

    private string FileOf(string name) => _stages.TryGetValue(name, out var of) ? FileOf(of.Building) : _templates[name].FirstOrDefault() ?? $"{StandIns}/{name}.xml";

    private XElement Root(string name)
    {
        var root = XDocument.Load(_folders.Full(FileOf(name))).Root!;
        // Changes only the document just loaded, so the building itself and its other stages keep
        // their models.
        if (_stages.TryGetValue(name, out var of))
            foreach (var model in root.Descendants().Attributes("Model")) model.Value = BuildingPlan.ModelOf(model.Value, of.Stage);
        return root;
    }

    private void Collect(XElement place, Matrix4x4 above, List<CardPart> parts)
    {
        // Leaves out everything below this element too.
        if ((string?)place.Attribute("active") == "false") return;
        // Vectors multiply from the left, so the order is scale, turn, move, then the parent. With
        // scale 2, turn 90 and at "2 0 0", the point (0, 0, 1) goes to (0, 0, 2), (2, 0, 0) and
        // (4, 0, 0). An attribute with the wrong count of numbers counts as absent.
        var own = Matrix4x4.CreateScale(Numbers(place, "scale") is [var s, ..] ? s : 1)
            * Matrix4x4.CreateRotationY((Numbers(place, "turn") is [var turn] ? turn : 0) * MathF.PI / 180)
            * Matrix4x4.CreateTranslation(Numbers(place, "at") is [var x, var y, var z] ? new(x, y, z) : default) * above;
        // A used template is found by its file name and placed within this element, so templates
        // must not use each other in a circle. Other elements count only with a model that exists;
        // an unknown one is passed over silently.
        foreach (var element in place.Elements())
            if (element.Name.LocalName == "object") Collect(element, own, parts);
            else if (element.Name.LocalName == "use" && (string?)element.Attribute("template") is { } template) Collect(Root(Path.GetFileName(template)), own, parts);
            else if ((string?)element.Attribute("enabled") != "false" && (string?)element.Attribute("Model") is { } model && _models[Path.GetFileName(model)].FirstOrDefault() is { } file)
                parts.Add(new(file, own, Colour(element, "Tint") ?? Vector3.One, ((string?)element.Attribute("Parts") ?? (string?)element.Attribute("Only") ?? "").Split(',', StringSplitOptions.RemoveEmptyEntries),
                    Materials.Where(m => element.Attribute(m) != null).ToDictionary(m => m, m => Colour(element, m)!.Value)));
    }

    /// <summary>
    /// Null without the attribute. Numbers are parted by exactly one space, as an empty piece would
    /// make Parse throw.
    /// </summary>
    private static float[]? Numbers(XElement element, string name) => ((string?)element.Attribute(name))?.Split(' ').Select(n => float.Parse(n, CultureInfo.InvariantCulture)).ToArray();

    private static Vector3? Colour(XElement element, string name)
    {
        if ((string?)element.Attribute(name) is not { } text) return null;
        // Skips the first character and reads six digits: "#8FB24C" gives 143, 178, 76, which are
        // brought to 0..1 before Linear.
        var hex = int.Parse(text.AsSpan(1, 6), NumberStyles.HexNumber, CultureInfo.InvariantCulture);
        return Engine.Palette.Linear(new Vector3(hex >> 16 & 255, hex >> 8 & 255, hex & 255) / 255);
    }
}
