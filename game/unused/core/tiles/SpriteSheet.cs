using System.IO;
using System.Text;

namespace Tuppets.Core;

/// <summary>Reads what comes with a packed sheet of pictures: its size, then a table of places, one of trimmed margins, and the names.</summary>
public class SpriteSheet
{
    private const int HeaderBytes = 12;
    private const int EntryBytes = 32;

    public Entry[] Entries { get; private set; } = [];

    public int Width { get; private set; }

    public int Height { get; private set; }

    /// <exception cref="TXAParseExeption">Not even the header is there.</exception>
    /// <exception cref="EndOfStreamException">The data end early.</exception>
    public void Load(byte[]? bytes)
    {
        if (bytes is not { Length: >= HeaderBytes })
            throw new TXAParseExeption("Metadata missing or currupt!");
        using var reader = new BinaryReader(new MemoryStream(bytes), Encoding.UTF8);
        (Width, Height) = (reader.ReadInt32(), reader.ReadInt32());
        // A count that the data can't hold runs into their end, and takes no more memory than they would.
        Entries = new Entry[Math.Clamp(reader.ReadInt32(), 0, bytes.Length / (EntryBytes / 2) + 1)];
        foreach (ref var entry in Entries.AsSpan())
        {
            (entry.sourceLeft, var bottom, entry.sourceWidth, entry.sourceHeight) = ReadFour(reader);
            entry.sourceTop = Height - bottom - entry.sourceHeight;
        }
        foreach (ref var entry in Entries.AsSpan())
            (entry.trimmedLeft, entry.trimmedTop, entry.trimmedRight, entry.trimmedBottom) = ReadFour(reader);
        foreach (ref var entry in Entries.AsSpan())
            entry.name = ReadName(reader);
    }

    private static (int, int, int, int) ReadFour(BinaryReader reader) => (reader.ReadInt32(), reader.ReadInt32(), reader.ReadInt32(), reader.ReadInt32());

    private static string ReadName(BinaryReader reader)
    {
        var name = new List<byte>();
        while (reader.ReadByte() is var letter and not 0)
            name.Add(letter);
        return Encoding.UTF8.GetString([.. name]);
    }

    public struct Entry
    {
        public string name;
        public int sourceLeft, sourceTop, sourceWidth, sourceHeight;
        public int trimmedLeft, trimmedRight, trimmedTop, trimmedBottom;
    }

    public class TXAParseExeption(string message) : Exception(message);
}
