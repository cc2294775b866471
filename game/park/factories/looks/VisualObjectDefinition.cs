/*
 * Groups the elements that make up one visual object of a component, under its id.
 */
namespace Tuppets.Park;

public class VisualObjectDefinition
{
    public string id = "";

    public List<VisualElementDefinition> elements = [];
}
