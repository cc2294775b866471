using System.Collections.Concurrent;
using System.IO;
using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;
using SkiaSharp;
using Tuppets.Content.Builder;

namespace Tuppets.Content.Art;

/// <summary>
/// Keeps finished prints below artifacts/, so that a change in one file of models renders only what this file describes.
/// </summary>
public sealed partial class PrintCache(ContentFolders folders)
{
    static readonly string[] Shared = ["art/clay", "../engine/drawing/Palette.cs"];

    readonly ConcurrentDictionary<string, string> _texts = [];

    string Folder => Path.Combine(folders.Artifacts, "prints");

    /// <summary>Prints in the given scales. The maker is the class that describes the model; its file bears its name.</summary>
    public SKBitmap[] Get(Type maker, string name, int[] scales, Func<Exposure> expose, Func<Exposure, int, SKBitmap> print)
    {
        string key = Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(name + SourceOf(maker))).AsSpan(0, 12));
        string[] files = [.. scales.Select(s => Path.Combine(Folder, $"{key}-{s}.png"))];
        if (files.All(File.Exists)) return [.. files.Select(Png.ReadRaw)];
        var exposure = expose();
        SKBitmap[] prints = [.. scales.Select(s => print(exposure, s))];
        Directory.CreateDirectory(Folder);
        for (int i = 0; i < files.Length; i++) Png.WriteRaw(prints[i], files[i]);
        return prints;
    }

    /// <summary>The text of the class and of all neighbours that it names, with everything that all models share.</summary>
    string SourceOf(Type maker)
    {
        return _texts.GetOrAdd(maker.Name, _ =>
        {
            var all = new StringBuilder();
            foreach (string file in Shared.SelectMany(s => File.Exists(folders.Full(s)) ? [s] : folders.FilesBelow(s))) all.Append(File.ReadAllText(folders.Full(file)));
            var neighbours = folders.FilesBelow("art").Where(f => f.EndsWith(".cs", StringComparison.Ordinal)).ToDictionary(f => Path.GetFileNameWithoutExtension(f), StringComparer.Ordinal);
            var seen = new HashSet<string>();
            var left = new Queue<string>([maker.Name]);
            while (left.TryDequeue(out string? name))
            {
                if (!seen.Add(name) || !neighbours.TryGetValue(name, out string? file)) continue;
                string text = File.ReadAllText(folders.Full(file));
                all.Append(text);
                foreach (Match word in Word().Matches(text)) if (neighbours.GetValueOrDefault(word.Value)?.StartsWith(Path.GetDirectoryName(file)!, StringComparison.Ordinal) ?? false) left.Enqueue(word.Value);
            }
            return all.ToString();
        });
    }

    [GeneratedRegex(@"\b[A-Z]\w+\b")]
    private static partial Regex Word();
}
