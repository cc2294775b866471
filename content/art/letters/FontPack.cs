/*
 * Digs a font out of a DLL that is itself embedded as a resource: it finds the resource block
 * through the PE metadata, then walks the index at its head.
 */
using System.IO;
using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.PortableExecutable;
using SkiaSharp;

namespace Tuppets.Content.Art;

/// <summary>Takes the font files out of the resource block of the font package's DLL without loading that DLL.</summary>
public static class FontPack
{
    public static SKTypeface Load(string fileName)
    {
        using var dll = Assembly.GetExecutingAssembly().GetManifestResourceStream("fontpack")!;
        using var pe = new PEReader(dll);
        var meta = pe.GetMetadataReader();
        var entry = meta.ManifestResources.Select(meta.GetManifestResource).First(r => meta.GetString(r.Name) == "!AvaloniaResources");
        // The entry's offset counts from the start of the resources directory, so the sum is the
        // address of the block within the image.
        var start = pe.PEHeaders.CorHeader!.ResourcesDirectory.RelativeVirtualAddress + (int)entry.Offset;
        var block = pe.GetSectionData(start).GetContent();
        using var reader = new BinaryReader(new MemoryStream([.. block]));
        reader.ReadInt32(); // length of the whole block
        var indexLength = reader.ReadInt32();
        // Two integers are read by now, so the files begin at 8 + indexLength, and the offsets in
        // the index count from here.
        var files = reader.BaseStream.Position + indexLength;
        reader.ReadInt32(); // index version
        var count = reader.ReadInt32();
        for (var i = 0; i < count; i++)
        {
            var path = reader.ReadString();
            int offset = reader.ReadInt32(), size = reader.ReadInt32();
            // The first path with this ending wins, whatever its case.
            if (!path.EndsWith(fileName, StringComparison.OrdinalIgnoreCase)) continue;
            reader.BaseStream.Position = files + offset;
            return SKTypeface.FromData(SKData.CreateCopy(reader.ReadBytes(size)));
        }
        throw new FileNotFoundException(fileName);
    }
}
