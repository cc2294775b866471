/*
 * Goes through each resource of every manifest on the content server and reports wrong attributes,
 * settings that the game can't cope with, and addresses that lead to no file. FaultsOf gives plain
 * texts, and Check ties each to the place of its resource. One resource can have several faults,
 * since no test ends the others.
 */
using System.Xml.Linq;
using Tuppets.Content.Builder;

namespace Tuppets.Content.Checks;

/// <summary>Resources that manifests name exist, and none can hold up the start of the game for ever.</summary>
public sealed class ManifestCheck : IContentCheck
{
    /// <summary>
    /// Loaders and types are compared with case, so "CDN" is a fault.
    /// </summary>
    private static readonly string[] Loaders = ["resources", "allresources", "cdn"], Types = ["manifest", "prefab", "textures", "sound", "animations"], Flags = ["preload", "assetbundle", "lowmem"];

    public IEnumerable<Fault> Check(ContentTree tree) =>
        from path in tree.Paths.Where(new ManifestWriter(tree).IsManifest)
        from resource in tree.Xml(path).Root!.Elements("resources").Elements("resource")
        from text in FaultsOf(tree, resource)
        select tree.FaultAt(path, resource, text);

    private static IEnumerable<string> FaultsOf(ContentTree tree, XElement resource)
    {
        string Get(string name) => (string?)resource.Attribute(name) ?? "";
        // Without a name the address takes its place, so the tests and messages below still have
        // something to show.
        string loader = Get("loader"), url = Get("url"), name = resource.Attribute("name")?.Value ?? url;

        if (!Loaders.Contains(loader))
            yield return $"loader=\"{loader}\": it is one of {string.Join(", ", Loaders)}.";
        if (!Types.Contains(Get("type")))
            yield return $"type=\"{Get("type")}\": it is one of {string.Join(", ", Types)}.";
        // A flag may be missing. "True" passes, as TryParse ignores case, but "1" doesn't.
        foreach (var flag in Flags)
            if (resource.Attribute(flag) is { } given && !bool.TryParse(given.Value, out _))
                yield return $"{flag}=\"{given.Value}\": it is true or false.";
        if (name.Contains("scatter", StringComparison.Ordinal))
            yield return $"\"{name}\": names with \"scatter\" get a type that nobody reads.";

        var bundle = bool.TryParse(Get("assetbundle"), out var b) && b;
        if (bundle && bool.TryParse(Get("preload"), out var p) && p)
            yield return $"\"{name}\": the game waits for ever for a bundle that is to be loaded ahead.";

        // Each loader looks in its own place: "allresources" names a folder and needs at least one
        // file below it, the others name a file or a bundle. An unknown loader passes here because
        // it has been reported above.
        var there = loader switch
        {
            "cdn" => Any(tree, "cdn/" + url, bundle),
            "allresources" => tree.Paths.Any(f => f.StartsWith($"resources/{url.TrimEnd('/')}/", StringComparison.OrdinalIgnoreCase)),
            "resources" => Any(tree, "resources/" + url, bundle) || tree.HasResource(url),
            _ => true,
        };
        if (!there)
            yield return $"url=\"{url}\": there is no such file in the content.";
    }

    /// <summary>
    /// A bundle is still a folder in the tree, so "night.zip" is there if "night.zip/a.png" is.
    /// </summary>
    private static bool Any(ContentTree tree, string path, bool bundle) => tree.Has(path) || bundle && tree.Paths.Any(p => p.StartsWith(path + "/", StringComparison.OrdinalIgnoreCase));
}
