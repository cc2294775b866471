/*
 * Turns the content tree into files on disk. Write groups the paths by the zip folder they lie in,
 * derives one version from the sources of the bundles, and then zips, rewrites or copies each
 * group. Each file passes through Announce, which notes its full path in _written, even when the
 * file is already up to date. RemoveOthers deletes whatever is not noted there, so it has to run
 * after all writing.
 */
using System.Globalization;
using System.IO;
using System.IO.Compression;
using System.Security.Cryptography;

namespace Tuppets.Content.Builder;

/// <summary>Brings the folders below artifacts/ into line with the tree, touching only what differs.</summary>
/// <remarks>A source folder called like "night.zip" becomes a zip file. "{0}" in a path is the place that the game fills in when it asks for a bundle.</remarks>
public sealed class TreeWriter(ContentTree tree)
{
    private const string Placeholder = "{0}", Platform = "Android";

    /// <summary>
    /// Full paths of what belongs on disk. Write does not clear the set, so a second call on the
    /// same object would still keep the files of the first.
    /// </summary>
    private readonly HashSet<string> _written = new(StringComparer.OrdinalIgnoreCase);

    public void Write()
    {
        var bundles = tree.Paths.GroupBy(BundleOf).ToList();
        // Only paths with the placeholder count, so a change to any other file leaves the version,
        // and with it the address of the bundles, as it was.
        var version = VersionOf(tree.Paths.Where(p => p.StartsWith("cdn/", StringComparison.Ordinal) && p.Contains(Placeholder)));
        var manifests = new ManifestWriter(tree);
        foreach (var group in bundles)
        {
            if (group.Key != null)
            {
                WriteZip(Place(group.Key, version), group.Key, [.. group]);
                continue;
            }
            // These are the files outside zip folders. A manifest is written from Bytes, because
            // the addresses in it differ from those in its source; the others are copied as they
            // are.
            foreach (var path in group)
                if (manifests.IsManifest(path))
                    WriteBytes(manifests.FinalPath(path), manifests.Bytes(path));
                else
                    Copy(path, Place(manifests.FinalPath(path), version));
        }
        // The server tells it to the game, which asks for bundles below it and keeps them as long as it is the same.
        WriteBytes("cdn/version", System.Text.Encoding.ASCII.GetBytes(version));
        // Comes after the last write, cdn/version included, or fresh files would be deleted as
        // strangers.
        RemoveOthers(tree.Folders.Resources);
        RemoveOthers(tree.Folders.Cdn);
    }

    /// <summary>
    /// "cdn/a/night.zip/x.png" belongs to "cdn/a/night.zip": the 4 keeps ".zip" and drops the
    /// slash. A path that merely ends in ".zip" has no slash after it and gives null, so it is
    /// copied as a plain file.
    /// </summary>
    private static string? BundleOf(string path)
    {
        var end = path.IndexOf(".zip/", StringComparison.OrdinalIgnoreCase);
        return end < 0 ? null : path[..(end + 4)];
    }

    /// <summary>
    /// With version v42, "cdn/a/{0}/b.zip" becomes "cdn/a/Android/v42/b.zip", while below
    /// resources/ the same place becomes just "Android".
    /// </summary>
    private static string Place(string path, string version) => path.Replace(Placeholder, path.StartsWith("cdn/", StringComparison.Ordinal) ? $"{Platform}/{version}" : Platform);

    /// <summary>A letter and a number, as the game reads it.</summary>
    private string VersionOf(IEnumerable<string> paths)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        foreach (var path in paths)
        {
            // The path is hashed too, so a renamed file changes the version even if its bytes stay
            // the same. The order of the paths counts as well.
            hash.AppendData(System.Text.Encoding.UTF8.GetBytes(path));
            hash.AppendData(File.ReadAllBytes(tree.FullSourceOf(path)));
        }
        return "v" + (BitConverter.ToUInt32(hash.GetHashAndReset()) % 1_000_000).ToString(CultureInfo.InvariantCulture);
    }

    private void Copy(string path, string place)
    {
        var source = new FileInfo(tree.FullSourceOf(path));
        var target = new FileInfo(Announce(place));
        // Equal length and time pass for equal content; the bytes are not compared.
        if (target.Exists && target.Length == source.Length && target.LastWriteTimeUtc == source.LastWriteTimeUtc)
            return;
        source.CopyTo(target.FullName, true);
        // The comparison above relies on this time at the next run.
        File.SetLastWriteTimeUtc(target.FullName, source.LastWriteTimeUtc);
    }

    private void WriteZip(string place, string bundle, string[] paths)
    {
        using var bytes = new MemoryStream();
        // The zip writes its directory of entries only when it is disposed, so its block ends
        // before the bytes are taken; the last argument leaves the stream open for that.
        using (var zip = new ZipArchive(bytes, ZipArchiveMode.Create, true))
            foreach (var path in paths)
            {
                var entry = zip.CreateEntry(path[(bundle.Length + 1)..]);
                // A fixed time keeps the bytes the same for the same content, so that WriteBytes
                // finds nothing to change.
                entry.LastWriteTime = new DateTimeOffset(2020, 1, 1, 0, 0, 0, TimeSpan.Zero);
                using var content = entry.Open();
                content.Write(File.ReadAllBytes(tree.FullSourceOf(path)));
            }
        WriteBytes(place, bytes.ToArray());
    }

    private void WriteBytes(string place, byte[] bytes)
    {
        var target = Announce(place);
        if (!File.Exists(target) || !File.ReadAllBytes(target).AsSpan().SequenceEqual(bytes))
            File.WriteAllBytes(target, bytes);
    }

    private string Announce(string place)
    {
        var full = Path.GetFullPath(Path.Combine(tree.Folders.Artifacts, place));
        Directory.CreateDirectory(Path.GetDirectoryName(full)!);
        _written.Add(full);
        return full;
    }

    private void RemoveOthers(string folder)
    {
        if (!Directory.Exists(folder))
            return;
        foreach (var file in Directory.GetFiles(folder, "*", SearchOption.AllDirectories))
            if (!_written.Contains(Path.GetFullPath(file)))
                File.Delete(file);
        // A path is longer than those of the folders above it, so the deepest go first and a
        // folder left empty by that can go in the same pass.
        foreach (var below in Directory.GetDirectories(folder, "*", SearchOption.AllDirectories).OrderByDescending(d => d.Length))
            if (!Directory.EnumerateFileSystemEntries(below).Any())
                Directory.Delete(below);
    }
}
