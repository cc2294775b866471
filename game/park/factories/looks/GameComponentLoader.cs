/*
 * Turns each gamecomponent node into a definition with its visual objects and their elements, and
 * stores it in the repository under its id. Numbers that can't be read are logged with the
 * component's id and become 0, so one bad attribute does not stop the load.
 */
using System.Globalization;
using Tuppets.Core;

namespace Tuppets.Park;

/// <summary>Reads the parts of pictures from a content manifest.</summary>
public class GameComponentLoader(GameComponentRepository repository) : IGraphLoader
{
    public void Load(IGraphSerializer element)
    {
        foreach (var component in element.GetChildNodes("gamecomponent"))
        {
            var id = component.GetAttribute("id", "");
            repository.Add(id, new GameObjectComponentDefinition
            {
                id = id,
                type = component.GetAttribute("type", ""),
                visualObjects = [.. component.GetChildNodes("visualobject").Select(visual => new VisualObjectDefinition
                {
                    id = visual.GetAttribute("id", ""),
                    elements = [.. visual.GetChildNodes("element").Select(part => ReadElement(part, id))],
                })],
            });
        }
    }

    private static VisualElementDefinition ReadElement(IGraphSerializer element, string component)
    {
        // Cells are whole numbers, so a fraction is cut off: "2.7" gives 2.
        var definition = new VisualElementDefinition { cell = Cell.GetCell((int)Number(element, "cellX", "0", component), (int)Number(element, "cellY", "0", component), 0) };
        // The child node's own name is the type of the look. Without a child the element keeps its
        // defaults: no type and scale 1.
        if (element.GetChildNode("*") is { } look)
        {
            definition.type = look.Name;
            definition.suffix = look.GetAttribute("suffix", "");
            // Offsets have no default here: a missing one is logged and read as 0.
            definition.offsetX = Number(look, "offsetX", "", component);
            definition.offsetY = Number(look, "offsetY", "", component);
            definition.scale = Number(look, "scale", "1.0", component);
        }
        return definition;
    }

    private static float Number(IGraphSerializer element, string attribute, string missing, string component)
    {
        var text = element.GetAttribute(attribute, missing);
        // The invariant culture keeps "1.5" from depending on the player's language. "NaN" can be
        // parsed but is not finite, so it is refused, too.
        if (float.TryParse(text, CultureInfo.InvariantCulture, out var number) && float.IsFinite(number))
            return number;
        Logger.Log($"Game component '{component}': {attribute}=\"{text}\" is no number.", LogLevel.Warning);
        return 0;
    }
}
