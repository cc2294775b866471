/*
 * Turns one element of the manifest into a GameObjectDefinition. Read gathers the cell sets, the
 * placement cells by level and the components through private helpers, and these throw on bad
 * input instead of putting in a default. Read catches such faults and throws them again with the
 * object's id.
 */
using System.Globalization;
using Tuppets.Core;

namespace Tuppets.Park;

/// <summary>Reads the layouts of a content manifest. A number that is missing or none stops the whole manifest.</summary>
public static class GameObjectReader
{
    private const string ConstructionSite = "constructionsite";
    private const string UnderConstruction = "under_construction";

    public static GameObjectDefinition Read(IGraphSerializer element)
    {
        try
        {
            return new GameObjectDefinition
            {
                type = element.GetAttribute("type", ""),
                occupation = ReadCells(element, "occupation"),
                blockingCells = ReadCells(element, "blockingCells"),
                ValidCells = ReadCells(element, "validCells"),
                EntranceCells = ReadCells(element, "entranceCells"),
                ValidPlacementCells = ReadPlacementCells(element),
                Components = [.. element.GetChildNodes("component").Select(ReadComponent)],
            };
        }
        catch (Exception fault) when (fault is FormatException or ArgumentException or OverflowException)
        {
            // The id shows which object is at fault, and the cause stays attached.
            // ArgumentException covers a level listed twice, FormatException a bad number or truth
            // value.
            throw new FormatException($"Game object '{element.GetAttribute("id", "")}': {fault.Message}", fault);
        }
    }

    /// <summary>
    /// A missing element gives null, an empty one a set without cells. The two differ: null
    /// blockingCells stand for all that the object covers.
    /// </summary>
    private static CellSet? ReadCells(IGraphSerializer parent, string name) =>
        parent.GetChildNode(name) is { } element ? ReadCells(element) : null;

    /// <summary>
    /// One element may mix rectangles and single cells; both go into the same set.
    /// </summary>
    private static CellSet ReadCells(IGraphSerializer element)
    {
        var cells = new CellSet(0, 0, 0, 0, 0, 0);
        foreach (var rect in element.GetChildNodes("rect"))
            cells.Add(Number(rect, "x"), Number(rect, "y"), Number(rect, "width"), Number(rect, "height"), 0, 1);
        foreach (var cell in element.GetChildNodes("cell"))
            cells.Add(Cell.GetCell(Number(cell, "x"), Number(cell, "y"), 0));
        return cells;
    }

    /// <summary>
    /// Sets from several groups end up in one dictionary, keyed by "epoche". The same number twice
    /// makes ToDictionary throw; no group at all gives an empty dictionary.
    /// </summary>
    private static Dictionary<int, CellSet> ReadPlacementCells(IGraphSerializer element) => element.GetChildNodes("validplacementcells")
        .SelectMany(group => group.GetChildNodes("validplacementcellset"))
        .ToDictionary(set => Number(set, "epoche"), ReadCells);

    /// <summary>
    /// Without a state attribute the component "constructionsite" gets "under_construction" and any
    /// other gets null, which marks the entry for when no other fits. An attribute that is there
    /// but empty stays an empty text. A missing "interruptable" means true.
    /// </summary>
    private static GameObjectComponentRef ReadComponent(IGraphSerializer element)
    {
        var id = element.GetAttribute("id", "");
        return new GameObjectComponentRef
        {
            id = id,
            state = element.HasAttribute("state") ? element.GetAttribute("state", "") : id == ConstructionSite ? UnderConstruction : null,
            visualstate = element.GetAttribute("visualstate", ""),
            type = element.GetAttribute("type", ""),
            compref = element.GetAttribute("compref", ""),
            skin = element.GetAttribute("skin", ""),
            resourcePack = element.GetAttribute("resourcepack", ""),
            animationcompletestate = element.GetAttribute("animationcompletestate", ""),
            animation = element.GetAttribute("animation", ""),
            effect = element.GetAttribute("effect", ""),
            workeractivity = element.GetAttribute("workeractivity", ""),
            interruptable = !element.HasAttribute("interruptable") || bool.Parse(element.GetAttribute("interruptable", "")),
        };
    }

    /// <summary>
    /// A missing attribute is read as an empty text and fails like any other that is no number. So
    /// do "1.5" and 3000000000, which is too large for an int.
    /// </summary>
    private static int Number(IGraphSerializer element, string attribute) =>
        int.TryParse(element.GetAttribute(attribute, ""), NumberStyles.Integer, CultureInfo.InvariantCulture, out var number)
            ? number
            : throw new FormatException($"'{element.Name}' needs a whole number '{attribute}', not '{element.GetAttribute(attribute, "")}'.");
}
