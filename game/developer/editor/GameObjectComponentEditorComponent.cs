/*
 * Writes a component definition and the visual objects below it back into their XML element, each
 * visual object writing its own part.
 */
using System.Xml;
using Tuppets.Park;

namespace Tuppets.Developer;

public class GameObjectComponentEditorComponent : EditorCompanion<GameObjectComponentDefinition>
{
    [Engine.NotCopied]
    public string Type
    {
        get => Subject!.type;
        set => Subject!.type = value;
    }

    public new string Id => Subject!.id;

    /// <summary>
    /// Tests the element itself, then its children depth first, and stops at the first hit. The
    /// name ignores case, the id doesn't; null means not found.
    /// </summary>
    public static XmlElement? SearchGameComponentElement(XmlElement element, string id) =>
        element.Name.Equals("gamecomponent", StringComparison.OrdinalIgnoreCase) && element.GetAttribute("id") == id
            ? element
            : element.ChildNodes.OfType<XmlElement>().Select(child => SearchGameComponentElement(child, id)).FirstOrDefault(found => found != null);

    /// <summary>Visual objects keep their elements by id; the others take what is left over, or new ones.</summary>
    public void ApplyTo(XmlElement element)
    {
        element.SetAttribute("id", Id);
        element.SetAttribute("type", Type);
        var visuals = Object.AllBelow<VisualObjectEditorComponent>(true);
        var pairs = new Dictionary<VisualObjectEditorComponent, XmlElement>();
        var unpaired = new Queue<XmlElement>();
        // Pairs by id before any leftover is given away, or a new visual could take an element
        // that belongs to a later one. Ids have to be unique here, since Add throws on a second
        // element for the same visual.
        foreach (var child in ChildrenNamed(element, "visualobject"))
        {
            if (visuals.Find(visual => visual.Id == child.GetAttribute("id")) is { } owner)
                pairs.Add(owner, child);
            else
                unpaired.Enqueue(child);
        }
        foreach (var visual in visuals)
            visual.ApplyTo(pairs.GetValueOrDefault(visual) ?? (unpaired.TryDequeue(out var spare) ? spare : Append(element, "visualobject")));
        // Still in the queue are the elements that no visual needed.
        foreach (var child in unpaired)
            element.RemoveChild(child);
    }

    /// <summary>Storing the file is up to an editor; the game stores nothing.</summary>
    public virtual void Save()
    {
    }
}
