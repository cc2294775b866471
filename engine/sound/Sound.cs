using System.Globalization;
using System.IO;

namespace Engine;

/// <summary>A named sound: one recording, or variants "chop-1", "chop-2" of which a different one is heard each time.</summary>
public sealed class Sound(IReadOnlyList<Recording> variants, float volume = 1, float vary = 0) : Asset
{
    private int _last = -1;

    public IReadOnlyList<Recording> Variants { get; } = variants;

    public float Volume { get; } = volume;

    /// <summary>By how many semitones its pitch wanders.</summary>
    public float Vary { get; } = vary;

    public float Seconds => Variants[0].Seconds;

    internal Recording Next(Random random)
    {
        _last = Variants.Count == 1 || _last < 0 ? random.Next(Variants.Count) : (_last + random.Next(1, Variants.Count)) % Variants.Count;
        return Variants[_last];
    }
}

/// <summary>Volume and variation stand in a list "sounds.tsv" beside the recordings; what isn't in it is played as it is.</summary>
internal sealed class SoundReader : IAssetReader<Sound>
{
    private const string First = "-1";

    public IReadOnlyList<string> Endings { get; } = [".qoa", $"{First}.qoa", ".wav", $"{First}.wav"];

    public Sound Read(AssetFile file, World world)
    {
        var path = file.Path[..^Path.GetExtension(file.Path).Length];
        var variants = new List<Recording> { world.Assets.Load<Recording>(path) ?? throw new InvalidDataException("its recording is broken.") };
        if (path.EndsWith(First, StringComparison.Ordinal))
        {
            path = path[..^First.Length];
            while (world.Assets.TryLoad<Recording>($"{path}-{variants.Count + 1}") is { } next)
                variants.Add(next);
        }
        var name = path[(path.LastIndexOf('/') + 1)..];
        var (volume, vary) = FindSettings(world, path[..^name.Length], name);
        return new Sound(variants, volume, vary) { Name = name };
    }

    private static (float Volume, float Vary) FindSettings(World world, string folder, string name)
    {
        var lines = world.Assets.TryLoad<TextAsset>(folder + "sounds")?.Text.Split('\n') ?? [];
        // "chop-2" asked for by itself is a chop like the others.
        var kind = name is [.. var first, '-', >= '0' and <= '9'] ? first : name;
        if (Array.Find(lines, line => line.StartsWith(kind + "\t", StringComparison.Ordinal)) is not { } line)
            return (1, 0);
        var (heads, cells) = (lines[0].TrimEnd().Split('\t'), line.TrimEnd().Split('\t'));
        float Cell(string head, float otherwise) =>
            Array.IndexOf(heads, head) is >= 0 and var i && i < cells.Length ? float.Parse(cells[i], CultureInfo.InvariantCulture) : otherwise;
        return (Cell("volume", 1), Cell("vary", 0));
    }
}
