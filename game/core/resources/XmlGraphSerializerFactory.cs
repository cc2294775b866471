/*
 * Creates or parses XML documents, giving out a wrapper of the root element, and converts them to
 * base64 text and back. The packed bytes are 5 of LZMA properties, 8 with the little-endian length
 * of the unpacked document, then the compressed data. PackBase64 and UnpackBase64 must agree on
 * this layout.
 */
using System.Buffers.Binary;
using System.IO;
using System.Text;
using System.Xml;
using Resources;
using SharpCompress.Compressors.LZMA;

namespace Tuppets.Core;

public class XmlGraphSerializerFactory : IGraphSerializerFactory
{
    private const int PropertyBytes = 5;
    private const int HeaderBytes = PropertyBytes + sizeof(long);

    public IGraphSerializer CreateSerializer(string rootnodename)
    {
        var doc = new XmlDocument();
        return new XmlHelper((XmlElement)doc.AppendChild(doc.CreateElement(rootnodename))!);
    }

    public IGraphSerializer CreateSerializer(string rootnodename, string data)
    {
        var doc = new XmlDocument();
        // Ignore skips a document type declaration; the reader's default setting would throw on
        // one.
        using (var reader = XmlReader.Create(new StringReader(data), new XmlReaderSettings { DtdProcessing = DtdProcessing.Ignore }))
            doc.Load(reader);
        var root = doc.DocumentElement!;
        if (root.Name != rootnodename)
            throw new XmlException($"The root element is '{root.Name}', not '{rootnodename}'.");
        return new XmlHelper(root);
    }

    public string PackBase64(IGraphSerializer dataNode)
    {
        // The byte order mark is compressed and counted in the length too; the StreamReader in
        // UnpackBase64 drops it again.
        var document = Encoding.UTF8.GetPreamble().Concat(Encoding.UTF8.GetBytes(dataNode.GetAsString("\r\n"))).ToArray();
        using var packed = new MemoryStream();
        // Leaves 13 bytes free for the header, which is filled in last because the properties come
        // from the coder.
        packed.SetLength(HeaderBytes);
        packed.Position = HeaderBytes;
        byte[] properties;
        using (var coder = LzmaStream.Create(LzmaEncoderProperties.Default, false, packed))
        {
            properties = coder.Properties;
            coder.Write(document);
        }
        // Only after the coder is disposed is the compressed data complete. ToArray works even on
        // a closed MemoryStream.
        var bytes = packed.ToArray();
        properties.CopyTo(bytes, 0);
        BinaryPrimitives.WriteInt64LittleEndian(bytes.AsSpan(PropertyBytes), document.Length);
        return Convert.ToBase64String(bytes);
    }

    public IGraphSerializer UnpackBase64(string data, string rootNode)
    {
        var bytes = Convert.FromBase64String(data);
        if (bytes.Length < HeaderBytes)
            throw new InvalidDataException("The packed document is cut off.");
        var length = BinaryPrimitives.ReadInt64LittleEndian(bytes.AsSpan(PropertyBytes));
        using var packed = new MemoryStream(bytes, HeaderBytes, bytes.Length - HeaderBytes);
        // The two sizes differ: first that of the compressed data without header, then that of the
        // document from the header.
        using var coder = LzmaStream.Create(bytes[..PropertyBytes], packed, packed.Length, length, false);
        using var reader = new StreamReader(coder, Encoding.UTF8);
        return CreateSerializer(rootNode, reader.ReadToEnd());
    }
}
