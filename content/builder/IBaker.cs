using System.IO;

namespace Tuppets.Content.Builder;

/// <summary>Makes files that take too long to make at every build. A new class is enough: it is found by its type.</summary>
/// <remarks>Results stand in the folder "baked" of the baker's own folder and are committed, so that a new machine starts at once.</remarks>
public interface IBaker
{
    /// <summary>The folder below content/ that belongs to this baker, for example "models/figures".</summary>
    string Folder { get; }

    /// <summary>Where its results go below artifacts/, for example "resources/Figures"; empty when they only serve to make others.</summary>
    string Target { get; }

    IEnumerable<Bake> Bakes { get; }
}

/// <summary>One result, or a few files that are made together.</summary>
/// <param name="Name">Unique within the baker.</param>
/// <param name="Sources">Files and folders below content/ (a folder stands for all below it but "baked"); a change in any of them makes it anew. Results of another baker may be among them: that one bakes first.</param>
/// <param name="Make">Writes the files.</param>
public sealed record Bake(string Name, string[] Sources, Action<BakeOutput> Make);

/// <summary>Takes the files of one bake; they replace the old ones when all of it has worked.</summary>
public sealed class BakeOutput(ContentFolders folders, string folder)
{
    private readonly List<string> _files = [];

    public ContentFolders Folders => folders;
    public IReadOnlyList<string> Files => _files;

    /// <summary>The place to write a result to. <paramref name="name"/> is its path below the baker's target.</summary>
    public string File(string name)
    {
        var path = Path.Combine(folder, name);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        _files.Add(name);
        return path;
    }
}
