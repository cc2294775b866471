using System.IO;
using System.Xml;
using System.Xml.Linq;

namespace Tuppets.Content.Builder;

/// <summary>Everything that goes into artifacts/resources and artifacts/cdn: the path there and the source that it comes from.</summary>
public sealed class ContentTree(ContentFolders folders)
{
    private readonly SortedDictionary<string, string> _sources = new(StringComparer.OrdinalIgnoreCase);
    private readonly HashSet<string> _withoutEnding = new(StringComparer.OrdinalIgnoreCase);
    private readonly Dictionary<string, XDocument> _documents = [];

    public ContentFolders Folders => folders;

    /// <summary>Paths like "resources/Sprites/Icons/hint.png".</summary>
    public IEnumerable<string> Paths => _sources.Keys;

    public void Add(string path, string source)
    {
        if (!_sources.TryAdd(path, source))
            throw new FaultException(new(NameOf(source), 0, 0, $"{path} comes from {NameOf(_sources[path])} already."));
        // "a/face.graph.xml" is found as "a/face.graph" and as "a/face".
        for (var dot = path.LastIndexOf('.'); dot > path.LastIndexOf('/'); dot = path.LastIndexOf('.', dot - 1))
            _withoutEnding.Add(path[..dot]);
    }

    /// <summary>Adds a text that no file of the sources holds.</summary>
    public void AddText(string path, string text)
    {
        var file = Path.Combine(folders.Artifacts, "generated", path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        if (!File.Exists(file) || File.ReadAllText(file) != text)
            File.WriteAllText(file, text);
        Add(path, Path.GetRelativePath(folders.Sources, file).Replace('\\', '/'));
    }

    public bool Has(string path) => _sources.ContainsKey(path);

    /// <summary>Whether the game finds something below resources/ at a path without ending.</summary>
    public bool HasResource(string path) => _withoutEnding.Contains("resources/" + path);

    /// <summary>The source of a path, below content/.</summary>
    public string SourceOf(string path) => _sources[path];

    public string FullSourceOf(string path) => folders.Full(_sources[path]);

    public string Text(string path) => File.ReadAllText(FullSourceOf(path));

    /// <summary>The parsed file, whose elements know their lines.</summary>
    public XDocument Xml(string path)
    {
        if (_documents.TryGetValue(path, out var known))
            return known;
        try
        {
            return _documents[path] = XDocument.Load(FullSourceOf(path), LoadOptions.SetLineInfo | LoadOptions.PreserveWhitespace);
        }
        catch (XmlException e)
        {
            throw new FaultException(new(NameOf(_sources[path]), e.LineNumber, e.LinePosition, e.Message));
        }
    }

    /// <summary>A fault at an element or attribute of <see cref="Xml"/>.</summary>
    public Fault FaultAt(string path, IXmlLineInfo place, string text) => new(NameOf(_sources[path]), place.LineNumber, place.LinePosition, text);

    public Fault FaultIn(string path, string text) => new(NameOf(_sources[path]), 0, 0, text);

    private static string NameOf(string source) => "content/" + source;
}
