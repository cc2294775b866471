using System.Xml;
using Engine;

namespace Tuppets.Developer;

/// <summary>Sits on a scene object in the editor and knows what the object was built from.</summary>
public abstract class EditorCompanion<T> : Component
    where T : class
{
    [NotCopied]
    public T? Subject { get; set; }

    protected static List<XmlElement> ChildrenNamed(XmlElement parent, string name) =>
        [.. parent.ChildNodes.OfType<XmlElement>().Where(child => child.Name.Equals(name, StringComparison.OrdinalIgnoreCase))];

    protected static XmlElement Append(XmlElement parent, string name) => (XmlElement)parent.AppendChild(parent.OwnerDocument.CreateElement(name))!;
}

public static class EditorCompanion
{
    /// <summary>Gives the object its companion, once; outside the editor nothing happens.</summary>
    public static void Accompany<TCompanion, T>(this SceneObject built, T subject)
        where TCompanion : EditorCompanion<T>, new()
        where T : class
    {
        if (built.World.Settings.IsEditor && built.Get<TCompanion>() == null)
            built.Add<TCompanion>().Subject = subject;
    }
}
