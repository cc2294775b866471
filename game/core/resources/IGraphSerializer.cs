namespace Tuppets.Core;

/// <summary>One element of an XML document. All wrappers of an element work on the same document.</summary>
public interface IGraphSerializer
{
    /// <summary>Without prefix.</summary>
    string Name { get; }

    /// <summary>The text of the element and all below it; writing it replaces the whole content.</summary>
    string Text { get; set; }

    bool HasAttribute(string attribute);

    string GetAttribute(string attribute, string defaultValue);

    void SetAttribute(string attribute, string value);

    void SetAttribute(string attribute, object value);

    /// <summary>The first element of that name and attribute value in the whole document.</summary>
    IGraphSerializer? FindChildNode(string name, string attribute, string value);

    IGraphSerializer? GetChildNode(string xpath);

    IGraphSerializer? GetChildNode(string xpath, int index);

    IEnumerable<IGraphSerializer> GetChildNodes(string xpath);

    IGraphSerializer GetParent();

    IGraphSerializer CreateChildNode(string nodeName);

    /// <summary>The whole document, indented, without declaration.</summary>
    /// <param name="lineEndings">None: those of the platform.</param>
    string GetAsString(string? lineEndings);

    /// <summary>Moves a child by so many places; beyond the ends nothing happens.</summary>
    void MoveChildNode(IGraphSerializer? node, int offset);

    void RemoveChildNode(IGraphSerializer serializer);

    IEnumerable<IGraphSerializer> GetChildNodes();
}
