/*
 * Wraps one XML element, from which the rest of its document can be reached. Reading goes from
 * text through Parse to a typed value, and writing goes through TextOf, both in the invariant
 * culture, so that files read the same on each device. Children and parents come back in wrappers
 * of their own over the same nodes, so a change through one is seen through the others.
 */
using System.Globalization;
using System.Xml;

namespace Hollbek.Game.Core.Util;

/// <summary>A view of one element of a document: attributes, text and children, with values turned to and from text.</summary>
public class XmlHelper
{
    private XmlElement xml = null!;

    /// <summary>
    /// Leaves the view without an element: FromString has to come before anything that reads or
    /// writes.
    /// </summary>
    public XmlHelper()
    {
    }

    public XmlHelper(XmlElement element) => xml = element;

    public XmlHelper(string filename) => Read(document => document.Load(filename));

    public XmlElement Elelemt => xml;

    public XmlDocument Document => xml?.OwnerDocument!;

    public string NodeName => xml.Name;

    public void FromString(string data) => Read(document => document.LoadXml(data));

    /// <summary>
    /// Writes the whole document, even when this view stands on an inner element.
    /// </summary>
    public string GetString() => Document.OuterXml;

    public bool HasAttribute(string attribute) => xml.HasAttribute(attribute);

    /// <summary>
    /// The default stands in only for a missing attribute: an empty one gives an empty string.
    /// </summary>
    public string GetAttribute(string attribute, string defaultValue) => xml.GetAttributeNode(attribute)?.Value ?? defaultValue;

    /// <summary>
    /// A present attribute that can't be turned into the type throws, and does not fall back to the
    /// default.
    /// </summary>
    public T GetAttribute<T>(string attribute, T defaultValue) => xml.GetAttributeNode(attribute) is { } node ? Parse<T>(node.Value) : defaultValue;

    public string GetValue() => xml.InnerText;

    public string GetText() => xml.InnerText;

    public T GetValue<T>() => Parse<T>(xml.InnerText);

    /// <summary>Enumerations are read by number only.</summary>
    public T Parse<T>(string value) =>
        (T)(typeof(T).IsEnum ? Enum.ToObject(typeof(T), int.Parse(value, CultureInfo.InvariantCulture)) : Convert.ChangeType(value, typeof(T), CultureInfo.InvariantCulture));

    public string GetChildText(string xpath, string defaultValue) => xml.SelectSingleNode(xpath)?.InnerText ?? defaultValue;

    public bool HasChildNode(string xpath) => xml.SelectSingleNode(xpath) != null;

    public XmlHelper? GetChildNode(string xpath) => Wrap(GetElement(xpath));

    /// <summary>
    /// Null when nothing is found, and also when the first hit is no element, such as an attribute
    /// or a text.
    /// </summary>
    public XmlElement? GetElement(string xpath) => xml.SelectSingleNode(xpath) as XmlElement;

    /// <summary>
    /// The path must select elements only, as other nodes fail the cast.
    /// </summary>
    public List<XmlHelper> GetChildNodes(string xpath) => WrapAll(xml.SelectNodes(xpath)!);

    public List<XmlHelper> GetAllChildNodes() => WrapAll(xml.ChildNodes);

    /// <summary>Looks through the whole document.</summary>
    public XmlHelper? FindChildNode(string name, string attribute, string value) =>
        Wrap(Document.GetElementsByTagName(name).Cast<XmlElement>().FirstOrDefault(element => element.GetAttributeNode(attribute)?.Value == value));

    /// <summary>
    /// Not for the root element, whose parent is the document and no element.
    /// </summary>
    public XmlHelper GetParent() => new((XmlElement)xml.ParentNode!);

    public DateTime GetDateTime() => new(GetTicks());

    public TimeSpan GetTimeSpan() => new(GetTicks());

    public void SetAttribute(string attribute, string value) => xml.SetAttribute(attribute, value);

    public void SetAttribute(string attribute, object value) => xml.SetAttribute(attribute, TextOf(value));

    public void SetValue(object value) => xml.InnerText = TextOf(value);

    public void SetText(string text) => xml.InnerText = text;

    /// <summary>
    /// Keeps the ticks but not the kind, so GetDateTime gives back an unspecified one.
    /// </summary>
    public void SetDateTime(DateTime datetime) => SetValue(datetime.Ticks);

    public void SetTimeSpan(TimeSpan timespan) => SetValue(timespan.Ticks);

    /// <summary>
    /// A node can only be appended in the document that created it, so the new element comes from
    /// there.
    /// </summary>
    public XmlHelper CreateChildNode(string nodeName) => new((XmlElement)xml.AppendChild(Document.CreateElement(nodeName))!);

    /// <summary>
    /// The name serves as a path for the search and as an element name for the creation, so it must
    /// be valid as both.
    /// </summary>
    public XmlHelper GetOrCreateChildNode(string nodeName) => GetChildNode(nodeName) ?? CreateChildNode(nodeName);

    /// <summary>
    /// Removes the first match only, and does nothing when there is none.
    /// </summary>
    public void DestoyElement(string xpath)
    {
        if (GetElement(xpath) is { } element)
            element.ParentNode!.RemoveChild(element);
    }

    /// <summary>
    /// Appends a deep copy made for this document. The given element stays where it was.
    /// </summary>
    public void ImportElement(XmlElement value) => xml.AppendChild(Document.ImportNode(value, true));

    private static XmlHelper? Wrap(XmlElement? element) => element == null ? null : new XmlHelper(element);

    private static List<XmlHelper> WrapAll(XmlNodeList nodes) => [.. nodes.Cast<XmlElement>().Select(element => new XmlHelper(element))];

    /// <summary>
    /// Enumerations are written as numbers because Parse reads them that way: DayOfWeek.Tuesday
    /// becomes 2.
    /// </summary>
    private static string TextOf(object value) => Convert.ToString(value is Enum ? Convert.ToInt32(value, CultureInfo.InvariantCulture) : value, CultureInfo.InvariantCulture)!;

    /// <summary>
    /// Text that is no whole number counts as 0, which gives the earliest DateTime or an empty
    /// TimeSpan.
    /// </summary>
    private long GetTicks() => long.TryParse(xml.InnerText, CultureInfo.InvariantCulture, out var ticks) ? ticks : 0;

    private void Read(Action<XmlDocument> load)
    {
        var document = new XmlDocument();
        // If loading throws, the view keeps the element that it had before.
        load(document);
        xml = document.DocumentElement!;
    }
}
