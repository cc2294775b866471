/*
 * Gives a test its own content folder in a fresh temporary directory. With adds source files and
 * returns the same object so that calls chain, Tree and Write work on whatever has been added by
 * then, and Dispose deletes the whole directory.
 */
using System.IO;
using Tuppets.Content.Builder;

namespace Tuppets.Content.Tests;

/// <summary>A folder of its own with a few content files.</summary>
public sealed class Workplace : IDisposable
{
    readonly string _root = Directory.CreateTempSubdirectory("content").FullName;

    public ContentFolders Folders => new(Path.Combine(_root, "content"), Path.Combine(_root, "artifacts"));

    public Workplace With(string path, string text)
    {
        string full = Folders.Full(path);
        Directory.CreateDirectory(Path.GetDirectoryName(full)!);
        File.WriteAllText(full, text);
        return this;
    }

    public ContentTree Tree(params IBaker[] bakers) => ContentBuild.Collect(Folders, new Bakery(Folders, bakers));

    public ContentTree Write()
    {
        var tree = Tree();
        new TreeWriter(tree).Write();
        return tree;
    }

    /// <summary>
    /// Paths are made relative to the artifacts, given forward slashes and sorted ordinally, so an
    /// expected list matches on every platform.
    /// </summary>
    public string[] Written(string folder) =>
        [.. Directory.GetFiles(Path.Combine(Folders.Artifacts, folder), "*", SearchOption.AllDirectories)
            .Select(f => Path.GetRelativePath(Folders.Artifacts, f).Replace('\\', '/')).Order(StringComparer.Ordinal)];

    public void Dispose() => Directory.Delete(_root, true);
}
