/*
 * Merges the baked pages into ui1, ui2 and ui3 below artifacts/ and adds them, with the close-ups,
 * to the content tree. Add compares a hash of what the atlases depend on with the one kept from
 * the last run and packs again only when they differ. Pack then runs once per scale, each with an
 * AtlasBuilder and a file of its own, so the scales can be packed in parallel.
 */
using System.IO;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Threading.Tasks;
using Tuppets.Content.Builder;

namespace Tuppets.Content.Art;

/// <summary>Puts the baked pages of the interface together: one picture with an index for each of three sizes of screen.</summary>
public sealed class InterfaceAtlas : IContentText
{
    public static readonly int[] Scales = [1, 2, 3];

    private static string Pages => InterfacePictures.Pages;

    public void Add(ContentTree tree)
    {
        var folders = tree.Folders;
        string list = folders.Full(Pages + "sources.txt"), folder = Path.Combine(folders.Artifacts, "atlas"), state = Path.Combine(folder, "state");
        if (!File.Exists(list)) return;
        var aliases = ContentBuild.Everything<IIcons>(typeof(IIcons).Assembly).SelectMany(maker => maker.Aliases).ToList();
        // The pages count through the text of their list, not through their own bytes. Code and
        // aliases are in the hash because they change the result while the list stays the same.
        var now = HashOf([File.ReadAllText(list), .. folders.FilesBelow("art/atlas").Select(f => File.ReadAllText(folders.Full(f))), .. aliases.Select(a => a.ToString())]);
        if (!File.Exists(state) || File.ReadAllText(state) != now)
        {
            Directory.CreateDirectory(folder);
            string[] pages = [.. BakedList.Read(list).Entries.Keys];
            Parallel.ForEach(Scales, scale => Pack(folders, pages, aliases, scale, Path.Combine(folder, $"ui{scale}")));
            // Written last: when packing throws, the old state remains and the next run packs
            // again.
            File.WriteAllText(state, now);
        }
        foreach (var scale in Scales)
            foreach (var ending in new[] { "png", "json" })
                tree.Add($"resources/Atlas/ui{scale}.{ending}", Path.GetRelativePath(folders.Sources, Path.Combine(folder, $"ui{scale}.{ending}")));
        // Keeps the part from "close/" on, so the files lie where the index under "closeUps" says.
        foreach (var file in folders.FilesBelow(Pages + CloseUp.Folder.TrimEnd('/'))) tree.Add("resources/Atlas/" + file[Pages.Length..], file);
    }

    private static void Pack(ContentFolders folders, string[] pages, IEnumerable<(string, string)> aliases, int scale, string file)
    {
        var atlas = new AtlasBuilder(scale);
        var closeUps = new SortedDictionary<string, string>(StringComparer.Ordinal);
        void Alias(string name, string of)
        {
            // The close-up of the target must be known by now, or the alias goes without one.
            // Hence aliases follow the pictures they name.
            atlas.AddAlias(name, of);
            if (closeUps.TryGetValue(of, out var closeUp)) closeUps[name] = closeUp;
        }
        // For scale 3 the files ending in 3, 2 and 1 are tried in turn: icons are found at 2,
        // letters at 1. A page with none of them throws.
        foreach (var page in pages)
        {
            // Where there is no page for this scale, the next smaller one serves.
            var source = Enumerable.Range(0, scale).Select(less => folders.Full($"{Pages}{page}{scale - less}")).First(path => File.Exists(path + ".json"));
            foreach (var name in atlas.AddPage(source + ".png", source + ".json"))
            {
                if (File.Exists(folders.Full($"{Pages}{CloseUp.Folder}{name}.png"))) closeUps[name] = $"Atlas/{CloseUp.Folder}{name}";
                // Tasks and rewards name products without their folder.
                if (name.StartsWith("products/", StringComparison.Ordinal)) Alias(name["products/".Length..], name);
            }
        }
        // After all pages, since the target may be on any of them.
        foreach (var (name, of) in aliases) Alias(name, of);
        atlas.Traits["closeUps"] = JsonSerializer.SerializeToNode(closeUps);
        atlas.Write(file + ".png", file + ".json");
    }

    private static string HashOf(IEnumerable<string> texts) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(string.Concat(texts))));
}
