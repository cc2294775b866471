/*
 * Builds a manifest from pairs of name and address and puts it into the tree as text. Below gives
 * resource paths in the form that suits the addresses here, without folder prefix and ending.
 */
using System.Xml.Linq;

namespace Tuppets.Content.Builder;

/// <summary>A manifest with one resource a file.</summary>
public static class ResourceList
{
    public static void Add(ContentTree tree, string manifest, string type, IEnumerable<(string Name, string Url)> files)
    {
        // The query runs here in full, so files may be a lazy query over the tree that AddText
        // changes afterwards.
        var list = files.Select(f => new XElement("resource", new XAttribute("name", f.Name), new XAttribute("loader", "resources"), new XAttribute("type", type), new XAttribute("url", f.Url))).ToList();
        if (list.Count > 0)
            tree.AddText("cdn/assets/Manifests/" + manifest, new XDocument(new XElement("manifest", new XElement("resources", list))) + "\n");
    }

    /// <summary>Paths below resources/ without their ending.</summary>
    public static IEnumerable<string> Below(ContentTree tree, string folder) =>
        tree.Paths.Where(p => p.StartsWith($"resources/{folder}/", StringComparison.Ordinal)).Select(p => p["resources/".Length..p.LastIndexOf('.')]).ToList();
}
