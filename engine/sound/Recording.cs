/*
 * Takes the playing time of a sound file from its headers without decoding samples. The reader
 * picks the parser by the path's ending, and either parser throws if the leading mark is missing.
 * The bytes stay encoded until SoundCard.Read turns them into a wave.
 */
using System.Buffers.Binary;
using System.IO;

namespace Engine;

/// <summary>One recorded file. Its length is known without a sound card.</summary>
public sealed class Recording(byte[] bytes, string ending, float seconds) : Asset
{
    public float Seconds { get; } = seconds;

    internal byte[] Bytes { get; } = bytes;

    internal string Ending { get; } = ending;
}

internal sealed class RecordingReader : IAssetReader<Recording>
{
    public IReadOnlyList<string> Endings { get; } = [".qoa", ".wav"];

    public Recording Read(AssetFile file, World world)
    {
        var ending = Path.GetExtension(file.Path);
        return new Recording(file.Bytes, ending, ending == ".qoa" ? QoaSeconds(file.Bytes) : WavSeconds(file.Bytes));
    }

    private static float QoaSeconds(ReadOnlySpan<byte> file)
    {
        if (file.Length < 16 || !file.StartsWith("qoaf"u8))
            throw new InvalidDataException("it is no QOA recording.");
        // The upper byte holds the channel count, so the mask leaves the 24-bit rate: 0x0200AC44
        // gives 44100.
        var rate = BinaryPrimitives.ReadUInt32BigEndian(file[8..]) & 0xffffff;
        return BinaryPrimitives.ReadUInt32BigEndian(file[4..]) / (float)Math.Max(1, rate);
    }

    private static float WavSeconds(ReadOnlySpan<byte> file)
    {
        if (file.Length < 12 || !file.StartsWith("RIFF"u8))
            throw new InvalidDataException("it is no WAV recording.");
        // While this is 0, a data chunk is skipped, as its length can't be turned into seconds.
        var bytesPerSecond = 0u;
        for (long at = 12; at + 8 <= file.Length;)
        {
            var chunk = file[(int)at..];
            var size = BinaryPrimitives.ReadUInt32LittleEndian(chunk[4..]);
            if (chunk.StartsWith("fmt "u8) && chunk.Length >= 20)
                bytesPerSecond = BinaryPrimitives.ReadUInt32LittleEndian(chunk[16..]);
            else if (chunk.StartsWith("data"u8) && bytesPerSecond > 0)
                return Math.Min(size, (uint)chunk.Length - 8) / (float)bytesPerSecond;
            // Chunks are padded to an even length: a size of 5 moves on by 14, 8 of them header.
            at += size + (size & 1) + 8;
        }
        throw new InvalidDataException("it holds no sound.");
    }
}
