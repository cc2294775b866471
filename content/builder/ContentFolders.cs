using System.IO;

namespace Tuppets.Content.Builder;

/// <summary>Where the content's sources stand and where the finished trees go.</summary>
public sealed record ContentFolders(string Sources, string Artifacts)
{
    public string Resources => Path.Combine(Artifacts, "resources");
    public string Cdn => Path.Combine(Artifacts, "cdn");

    public static ContentFolders Find()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
            if (File.Exists(Path.Combine(folder.FullName, "content", "Content.csproj")))
                return new(Path.Combine(folder.FullName, "content"), Path.Combine(folder.FullName, "artifacts"));
        throw new DirectoryNotFoundException("No folder above this program holds content/Content.csproj.");
    }

    /// <summary>All files below a folder of the sources with forward slashes, in a fixed order.</summary>
    public IEnumerable<string> FilesBelow(string folder)
    {
        var full = Path.Combine(Sources, folder);
        return Directory.Exists(full)
            ? Directory.EnumerateFiles(full, "*", SearchOption.AllDirectories).Select(Relative).Order(StringComparer.Ordinal)
            : [];
    }

    public string Full(string path) => Path.GetFullPath(Path.Combine(Sources, path));

    /// <summary>A fault in a source that has no lines of its own, such as JSON: at the first place of a name.</summary>
    public Fault FaultAt(string path, string name, string text)
    {
        var source = File.ReadAllText(Full(path));
        var at = source.IndexOf($"\"{name}\"", StringComparison.Ordinal);
        return new("content/" + path, at < 0 ? 0 : source.AsSpan(0, at).Count('\n') + 1, 1, text);
    }

    private string Relative(string file) => Path.GetRelativePath(Sources, file).Replace('\\', '/');
}
