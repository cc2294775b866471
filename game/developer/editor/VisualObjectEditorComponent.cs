/*
 * Writes a visual object and the elements below it to XML, and turns its place in the scene into a
 * cell offset.
 */
using System.Xml;
using Tuppets.Core;
using Tuppets.Park;

namespace Tuppets.Developer;

public class VisualObjectEditorComponent : EditorCompanion<VisualObjectDefinition>
{
    [Engine.NotCopied]
    public new string Id
    {
        get => Subject!.id;
        set => Subject!.id = value;
    }

    /// <summary>
    /// Scene Z runs against cell Y: X 1.9 and Z -3.1 give cell (2, 3).
    /// </summary>
    public Cell GetLocalOffset() => Cell.GetCell((int)MathF.Round(Object.LocalPosition.X), (int)MathF.Round(-Object.LocalPosition.Z), 0);

    public void ApplyTo(XmlElement element)
    {
        element.SetAttribute("id", Id);
        var (children, parts) = (ChildrenNamed(element, "element"), Object.AllBelow<VisualElementEditorComponent>(true));
        // Elements are matched by order alone. If the counts differ, all are replaced by empty
        // ones, and attributes that ApplyTo doesn't write are lost.
        if (children.Count != parts.Count)
        {
            children.ForEach(child => element.RemoveChild(child));
            children = parts.ConvertAll(_ => Append(element, "element"));
        }
        foreach (var (part, child) in parts.Zip(children))
            part.ApplyTo(child);
    }

    public void Save() => GetAbove<GameObjectComponentEditorComponent>()?.Save();
}
