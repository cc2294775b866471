using System.IO;
using System.Text;

namespace Tuppets.Content.Builder;

/// <summary>The description at the beginning of a model file: names, clip events and so on, without the data.</summary>
public static class ModelText
{
    private const int LengthPlace = 12, TextPlace = 20;

    public static string Read(string file)
    {
        using var reader = new BinaryReader(File.OpenRead(file));
        reader.BaseStream.Position = LengthPlace;
        var length = reader.ReadInt32();
        reader.BaseStream.Position = TextPlace;
        return Encoding.UTF8.GetString(reader.ReadBytes(length));
    }
}
