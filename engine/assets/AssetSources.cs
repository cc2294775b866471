/*
 * Two places from which Assets gets its files, both giving paths relative to their root with
 * forward slashes. A folder looks at the disk on each call and reads a file's bytes only when they
 * are asked for. A bundle unpacks everything when it is made and afterwards answers from memory.
 */
using System.IO;
using System.IO.Compression;

namespace Engine;

/// <summary>The files below a folder of the disk.</summary>
public sealed class FolderSource(string folder) : IAssetSource
{
    private readonly string _root = Path.GetFullPath(folder);

    public AssetFile? Find(string path)
    {
        var full = Path.GetFullPath(Path.Combine(_root, path));
        // A path such as "../other.txt" resolves to a place outside the root and counts as not
        // found.
        return full.StartsWith(_root + Path.DirectorySeparatorChar, StringComparison.Ordinal) && File.Exists(full) ? Make(full) : null;
    }

    public IEnumerable<AssetFile> List(string folder)
    {
        var full = Path.GetFullPath(Path.Combine(_root, folder));
        if (!full.StartsWith(_root, StringComparison.Ordinal) || !Directory.Exists(full))
            return [];
        return Directory.EnumerateFiles(full, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal).Select(Make);
    }

    private AssetFile Make(string full) =>
        new(Path.GetRelativePath(_root, full).Replace('\\', '/'), full, () => File.ReadAllBytes(full));
}

/// <summary>The files of a bundle: a zip file in memory.</summary>
public sealed class BundleSource : IAssetSource
{
    private readonly Dictionary<string, AssetFile> _files = new(StringComparer.Ordinal);

    public BundleSource(byte[] zip, string name)
    {
        using var archive = new ZipArchive(new MemoryStream(zip));
        // Entries for folders have an empty Name and hold no bytes.
        foreach (var entry in archive.Entries.Where(entry => entry.Name.Length > 0))
        {
            using var stream = entry.Open();
            // Unpacked now, because the archive is closed when the constructor ends. Forget on
            // such a file frees nothing, as the function keeps the bytes.
            var bytes = new byte[entry.Length];
            stream.ReadExactly(bytes);
            _files[entry.FullName] = new AssetFile(entry.FullName, $"{name}!{entry.FullName}", () => bytes);
        }
    }

    public AssetFile? Find(string path) => _files.GetValueOrDefault(path);

    public IEnumerable<AssetFile> List(string folder)
    {
        // With the slash, "ui" finds "ui/a.png" but not "uikit/a.png"; an empty folder finds all.
        var start = folder.Length == 0 || folder.EndsWith('/') ? folder : folder + "/";
        return _files.Values.Where(file => file.Path.StartsWith(start, StringComparison.Ordinal)).OrderBy(file => file.Path, StringComparer.Ordinal);
    }
}
