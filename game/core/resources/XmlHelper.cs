/*
 * Reads, edits and prints an XML document through wrappers of single elements. Wrappers of one
 * document share it, so a change made through one shows in the others. Lookups create new
 * wrappers, so two for the same element are different objects and only their xml fields can be
 * compared. Relative XPath starts at the wrapped element, whereas FindChildNode and GetAsString
 * work from the document.
 */
using System.ComponentModel;
using System.Globalization;
using System.IO;
using System.Xml;
using Tuppets.Core;

namespace Resources;

/// <summary>A thin wrapper around one element of an XML document.</summary>
public class XmlHelper(XmlElement xml) : IGraphSerializer
{
    public readonly XmlElement xml = xml;
    public readonly XmlDocument doc = xml.OwnerDocument;

    public string Name => xml.LocalName;

    public string Text
    {
        get => xml.InnerText;
        set => xml.InnerText = value;
    }

    public bool HasAttribute(string attribute) => xml.HasAttribute(attribute);

    /// <summary>
    /// The default stands in for a missing attribute only; one that is present but empty gives "".
    /// </summary>
    public string GetAttribute(string attribute, string defaultValue) => xml.GetAttributeNode(attribute)?.Value ?? defaultValue;

    /// <summary>Enumeration values are read by number or exact name.</summary>
    public T GetAttribute<T>(string attribute, T defaultValue)
    {
        if (xml.GetAttributeNode(attribute) is not { } node)
            return defaultValue;
        // The invariant culture reads "1.5" alike on every machine. Text that does not convert
        // throws.
        if (!typeof(T).IsEnum)
            return (T)TypeDescriptor.GetConverter(typeof(T)).ConvertFromInvariantString(node.Value)!;
        // A number is accepted even when no member has it; other text must name a member, or
        // Enum.Parse throws.
        return int.TryParse(node.Value, CultureInfo.InvariantCulture, out var number)
            ? (T)Enum.ToObject(typeof(T), number)
            : (T)Enum.Parse(typeof(T), node.Value);
    }

    public IEnumerable<KeyValuePair<string, string>> GetAttributes()
    {
        foreach (XmlAttribute attribute in xml.Attributes)
            yield return new KeyValuePair<string, string>(attribute.Name, attribute.Value);
    }

    public void SetAttribute(string attribute, string value) => xml.SetAttribute(attribute, value);

    public void SetAttribute(string attribute, object value)
    {
        // Enumeration values are written as numbers, which the generic GetAttribute reads back: a
        // member of value 2 becomes "2".
        var text = value is Enum ? Convert.ToInt64(value, CultureInfo.InvariantCulture) : value;
        xml.SetAttribute(attribute, Convert.ToString(text, CultureInfo.InvariantCulture));
    }

    public IGraphSerializer? FindChildNode(string name, string attribute, string value)
    {
        return Wrap(Find(doc.DocumentElement!));

        XmlElement? Find(XmlElement element)
        {
            // A missing attribute gives null, so it does not match an empty value.
            if (element.Name == name && element.GetAttributeNode(attribute)?.Value == value)
                return element;
            // Depth first: a match deep inside the first child comes before the second child
            // itself. Select is lazy, so the walk ends at the first match.
            return element.ChildNodes.OfType<XmlElement>().Select(Find).FirstOrDefault(found => found != null);
        }
    }

    public IGraphSerializer? GetChildNode(string xpath) => Wrap(xml.SelectSingleNode(xpath));

    /// <summary>
    /// The index counts from zero among the matches. Past the end the list gives null, which Wrap
    /// passes on.
    /// </summary>
    public IGraphSerializer? GetChildNode(string xpath, int index) => index < 0 ? null : Wrap(xml.SelectNodes(xpath)![index]);

    public IEnumerable<IGraphSerializer> GetChildNodes(string xpath)
    {
        // The path must select elements only, since the cast throws on attributes or text.
        foreach (XmlNode node in xml.SelectNodes(xpath)!)
            yield return new XmlHelper((XmlElement)node);
    }

    public IEnumerable<IGraphSerializer> GetChildNodes()
    {
        foreach (XmlNode node in xml.ChildNodes)
            yield return new XmlHelper((XmlElement)node);
    }

    /// <summary>
    /// Not for the root element, whose parent is the document and fails the cast.
    /// </summary>
    public IGraphSerializer GetParent() => new XmlHelper((XmlElement)xml.ParentNode!);

    public IGraphSerializer CreateChildNode(string nodeName)
        => new XmlHelper((XmlElement)xml.AppendChild(doc.CreateElement(nodeName))!);

    public string GetAsString(string? lineEndings)
    {
        // A declaration would name UTF-16, the encoding of a StringWriter, while PackBase64 stores
        // the text as UTF-8.
        var settings = new XmlWriterSettings
        {
            Indent = true,
            IndentChars = "  ",
            NewLineChars = lineEndings ?? Environment.NewLine,
            OmitXmlDeclaration = true,
        };
        using var text = new StringWriter(CultureInfo.InvariantCulture);
        using (var writer = XmlWriter.Create(text, settings))
            doc.Save(writer);
        return text.ToString();
    }

    public void MoveChildNode(IGraphSerializer? node, int offset)
    {
        if (node is not XmlHelper { xml: var child } || child.ParentNode != xml)
            return;
        // Comments and text between the elements count as places too.
        var siblings = xml.ChildNodes.Cast<XmlNode>().ToList();
        var target = siblings.IndexOf(child) + offset;
        if (target < 0 || target >= siblings.Count)
            return;
        // With the child taken out first, target is its final place. Moving A by 2 in A B C D
        // gives target 2; B C D remain, and A goes in after place 1, giving B C A D. Place 0 has
        // no predecessor, hence the prepend.
        xml.RemoveChild(child);
        if (target < 1)
            xml.PrependChild(child);
        else
            xml.InsertAfter(child, xml.ChildNodes[target - 1]);
    }

    public void RemoveChildNode(IGraphSerializer serializer)
    {
        // Anything but a direct child is ignored, where RemoveChild would throw.
        if (serializer is XmlHelper { xml: var child } && child.ParentNode == xml)
            xml.RemoveChild(child);
    }

    public string OuterXml() => xml.OuterXml;

    public string InnerXml() => xml.InnerXml;

    public override string ToString() => OuterXml();

    /// <summary>
    /// Gives null for no match and also for a match that is not an element, such as an attribute.
    /// </summary>
    private static XmlHelper? Wrap(XmlNode? node) => node is XmlElement element ? new XmlHelper(element) : null;
}
