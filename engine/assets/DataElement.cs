/*
 * Wraps XML so that a reader gets typed values and whatever it didn't ask for is reported. Read
 * parses the file, hands the root to the caller's function and then walks the tree for leftovers.
 * Each wrapper records the attributes and children it has given out, and the final check compares
 * that record with the XML. Faults surface as InvalidDataException with file and line.
 */
using System.Globalization;
using System.IO;
using System.Xml;
using System.Xml.Linq;

namespace Engine;

/// <summary>An element of a data file. It knows which of its attributes and children were read, so that a misspelt one is found.</summary>
public sealed class DataElement
{
    private readonly string _file;
    private readonly XElement _element;
    /// <summary>
    /// Holds the very nodes of the document, so two attributes with equal text stay distinct.
    /// </summary>
    private readonly HashSet<XObject> _read = [];
    private readonly List<DataElement> _children = [];

    private DataElement(XElement element, string file)
    {
        _element = element;
        _file = file;
    }

    /// <summary>Reads the whole file; what is left over afterwards is a fault with its line.</summary>
    public static T Read<T>(AssetFile file, string root, Func<DataElement, T> read)
    {
        try
        {
            var element = new DataElement(XDocument.Parse(file.Text, LoadOptions.SetLineInfo).Root!, file.Path);
            if (element._element.Name.LocalName != root)
                throw element.Fault($"this should be <{root}>.");
            var result = read(element);
            // Has to follow the caller's function, and that function must read everything before
            // it returns: a lazy sequence in its result would leave its children unmarked.
            element.FindLeftOver();
            return result;
        }
        catch (XmlException fault)
        {
            throw new InvalidDataException($"{file.Path}({fault.LineNumber}): {fault.Message}", fault);
        }
    }

    /// <summary>
    /// Runs only as far as the caller enumerates; children it doesn't reach count as left over.
    /// Asking again for the same name makes new wrappers with empty records, and each of them must
    /// be read in full.
    /// </summary>
    public IEnumerable<DataElement> Children(string name)
    {
        foreach (var child in _element.Elements(name))
        {
            _read.Add(child);
            var element = new DataElement(child, _file);
            _children.Add(element);
            yield return element;
        }
    }

    public string Text(string attribute) => Find(attribute) ?? throw Fault($"{attribute} is missing.");

    public string Text(string attribute, string otherwise) => Find(attribute) ?? otherwise;

    public float Number(string attribute, float otherwise) => Value(attribute, otherwise, text => float.Parse(text, CultureInfo.InvariantCulture));

    public bool Flag(string attribute, bool otherwise = false) => Value(attribute, otherwise, bool.Parse);

    /// <summary>The attribute as the parser makes it; a text that it refuses is a fault with its line.</summary>
    public T Value<T>(string attribute, T otherwise, Func<string, T> parse)
    {
        // The default is for an absent attribute only. An empty one goes to the parser, so Number
        // fails on x="" instead of giving its default.
        if (Find(attribute) is not { } text)
            return otherwise;
        try
        {
            return parse(text);
        }
        catch (Exception fault) when (fault is FormatException or ArgumentException or OverflowException)
        {
            throw Fault($"{attribute}: {fault.Message}");
        }
    }

    public InvalidDataException Fault(string text) => new($"{_file}({((IXmlLineInfo)_element).LineNumber}): {text}");

    private string? Find(string name)
    {
        var attribute = _element.Attribute(name);
        if (attribute != null)
            _read.Add(attribute);
        return attribute?.Value;
    }

    private void FindLeftOver()
    {
        if (_element.Attributes().FirstOrDefault(attribute => !_read.Contains(attribute)) is { } attribute)
            throw Fault($"<{_element.Name.LocalName}> has no {attribute.Name.LocalName}.");
        // Wrapped anew just so that the fault names the child's line, not that of its parent.
        if (_element.Elements().FirstOrDefault(child => !_read.Contains(child)) is { } child)
            throw new DataElement(child, _file).Fault($"<{child.Name.LocalName}> has no place in <{_element.Name.LocalName}>.");
        // Descends only into children given out before; at this point there are no others.
        foreach (var element in _children)
            element.FindLeftOver();
    }
}
