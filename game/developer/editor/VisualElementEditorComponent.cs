/*
 * Exposes the values of a visual element for editing, writes them to XML and marks the element's
 * cell. The properties work directly on the definition in Subject, which must be set before they
 * are used.
 */
using System.Globalization;
using System.Xml;
using Engine;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.View;

namespace Tuppets.Developer;

public class VisualElementEditorComponent : EditorCompanion<VisualElementDefinition>
{
    /// <summary>
    /// The child names that ApplyTo recognizes, case included. Type has to be one of them, or the
    /// child written for it isn't found the next time and a further one is appended.
    /// </summary>
    public static readonly string[] Types = ["image", "movieclip", "prefab", "colored"];

    [NotCopied]
    public float XOffset { get => Subject!.offsetX; set => Change(ref Subject!.offsetX, value); }

    [NotCopied]
    public float YOffset { get => Subject!.offsetY; set => Change(ref Subject!.offsetY, value); }

    [NotCopied]
    public float Scale { get => Subject!.scale; set => Change(ref Subject!.scale, value); }

    [NotCopied]
    public string Suffix { get => Subject!.suffix ?? ""; set => Subject!.suffix = value; }

    [NotCopied]
    public string Type { get => Subject!.type; set => Subject!.type = value; }

    [NotCopied]
    public Cell Cell { get => Subject!.cell; set => Subject!.cell = value; }

    public void ApplyTo(XmlElement element)
    {
        Write(element, "cellX", Cell.X);
        Write(element, "cellY", Cell.Y);
        var child = element.ChildNodes.OfType<XmlElement>().FirstOrDefault(one => Types.Contains(one.Name)) ?? Append(element, Type);
        // An XmlElement can't be renamed, so a change from image to prefab replaces the child. Its
        // other attributes go with it; the four below are written again.
        if (child.Name != Type)
        {
            element.RemoveChild(child);
            child = (XmlElement)element.PrependChild(element.OwnerDocument.CreateElement(Type))!;
        }
        // Scale 1 and an empty suffix are expressed by leaving the attribute out, while offsets
        // are written even when zero.
        Write(child, "scale", Scale == 1 ? null : Scale);
        Write(child, "suffix", Suffix.Length == 0 ? null : Suffix);
        Write(child, "offsetX", XOffset);
        Write(child, "offsetY", YOffset);
    }

    public void Save() => GetAbove<GameObjectComponentEditorComponent>()?.Save();

    public void OnDrawGizmosSelected()
    {
        if (Subject == null || GetAbove<GameEntityEditorComponent>() is not { Position: { } anchor } entity)
            return;
        entity.OnDrawGizmosSelected();
        // Adds up three steps: anchor (10, 4), visual object offset (1, 0) and own cell (0, 2)
        // mark (11, 6).
        anchor.Translated(GetAbove<VisualObjectEditorComponent>()?.GetLocalOffset() ?? Cell.Empty).Translated(Cell).DrawGizmo(Color.Of(1, 0, 0, 0.5f), true);
    }

    private static void Write(XmlElement element, string attribute, object? value)
    {
        if (value == null)
            element.RemoveAttribute(attribute);
        else
            element.SetAttribute(attribute, Convert.ToString(value, CultureInfo.InvariantCulture));
    }

    /// <summary>
    /// Sets the field of the definition itself through the reference, then refreshes the component
    /// on the same object, if there is one.
    /// </summary>
    private void Change(ref float number, float value)
    {
        number = value;
        Get<VisualElementComponent>()?.Refresh();
    }
}
