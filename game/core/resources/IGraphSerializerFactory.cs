namespace Tuppets.Core;

public interface IGraphSerializerFactory
{
    IGraphSerializer CreateSerializer(string rootnodename);

    /// <summary>Parses a document whose root element must have that name.</summary>
    IGraphSerializer CreateSerializer(string rootnodename, string data);

    /// <summary>The node's whole document, compressed, as base64 text.</summary>
    string PackBase64(IGraphSerializer dataNode);

    IGraphSerializer UnpackBase64(string data, string rootNode);
}
