using System.IO;

namespace Tuppets.Content.Builder;

/// <summary>What a baker has made and from what: one line a result with its name, the hash of its sources and its files.</summary>
public sealed class BakedList
{
    public sealed record Entry(string Hash, string[] Files);

    public SortedDictionary<string, Entry> Entries { get; } = new(StringComparer.Ordinal);

    public static BakedList Read(string file)
    {
        var list = new BakedList();
        if (File.Exists(file))
            foreach (var line in File.ReadAllLines(file))
                if (line.Split('\t') is [var name, var hash, .. var files])
                    list.Entries[name] = new(hash, files);
        return list;
    }

    public void Write(string file)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, string.Concat(Entries.Select(e => $"{e.Key}\t{e.Value.Hash}\t{string.Join('\t', e.Value.Files)}\n")));
    }
}
