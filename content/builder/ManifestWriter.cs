using System.IO;
using System.Security.Cryptography;
using System.Text;
using System.Xml.Linq;

namespace Tuppets.Content.Builder;

/// <summary>The game keeps texts from the content server for weeks under their address, so a changed text needs a new one: each gets a piece of its hash into its name, also where a manifest names it.</summary>
public sealed class ManifestWriter(ContentTree tree)
{
    public const string Main = "cdn/assets/Manifests/manifest_all.xml";

    private readonly Dictionary<string, byte[]> _manifests = new(StringComparer.OrdinalIgnoreCase);

    public bool IsManifest(string path) =>
        path.StartsWith("cdn/", StringComparison.Ordinal) && path.EndsWith(".xml", StringComparison.OrdinalIgnoreCase) && tree.Xml(path).Root?.Name == "manifest";

    public byte[] Bytes(string path)
    {
        if (_manifests.TryGetValue(path, out var known))
            return known;
        _manifests[path] = []; // A manifest that names itself ends here.
        var copy = new XDocument(tree.Xml(path));
        foreach (var url in TextAddresses(copy))
            if (tree.Has("cdn/" + url.Value))
                url.Value = FinalPath("cdn/" + url.Value)["cdn/".Length..];
        return _manifests[path] = Encoding.UTF8.GetBytes(copy.ToString(SaveOptions.DisableFormatting) + "\n");
    }

    /// <summary>The path under which a file is handed out.</summary>
    public string FinalPath(string path)
    {
        if (!path.StartsWith("cdn/", StringComparison.Ordinal) || path.Contains("{0}") || path.Equals(Main, StringComparison.OrdinalIgnoreCase))
            return path;
        // No manifest lists these: the rows of the news name them.
        if (path.StartsWith("cdn/assets/news/", StringComparison.Ordinal))
            return path;
        var bytes = IsManifest(path) ? Bytes(path) : File.ReadAllBytes(tree.FullSourceOf(path));
        return Path.ChangeExtension(path, Convert.ToHexStringLower(SHA256.HashData(bytes).AsSpan(0, 4)) + Path.GetExtension(path));
    }

    /// <summary>Addresses of all that the content server hands out but bundles.</summary>
    public static IEnumerable<XAttribute> TextAddresses(XDocument manifest) =>
        from resource in manifest.Root!.Elements("resources").Elements("resource")
        where (string?)resource.Attribute("loader") == "cdn" && !string.Equals((string?)resource.Attribute("assetbundle")?.Value.Trim(), "true", StringComparison.OrdinalIgnoreCase)
        let url = resource.Attribute("url")
        where url != null
        select url;
}
