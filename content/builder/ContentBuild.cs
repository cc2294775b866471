/*
 * Turns the sources into the finished trees, one build at a time. Run holds a lock file, returns
 * at once if State equals what the last good run left, and otherwise bakes, collects all paths
 * into a ContentTree, checks it and writes it. Problems in the content come back as a list of
 * faults, whether a check found them or a FaultException broke off the work; other exceptions go
 * on to the caller.
 */
using System.IO;
using System.Reflection;
using System.Text;

namespace Tuppets.Content.Builder;

/// <summary>One run: bake, lay out, check. When no file has changed since the last good run, nothing of it happens.</summary>
public sealed class ContentBuild(ContentFolders folders)
{
    private string StateFile => Path.Combine(folders.Artifacts, "content.state");

    public IReadOnlyList<Fault> Run(IReadOnlyList<string> again)
    {
        using var alone = WaitForTurn();
        if (again.Count == 0 && File.Exists(StateFile) && File.ReadAllText(StateFile) == State())
            return [];
        // Gone before the work starts, so the next run doesn't take one that failed or found
        // faults for a good one.
        File.Delete(StateFile);
        try
        {
            var bakery = new Bakery(folders, Everything<IBaker>(typeof(ContentBuild).Assembly));
            var baked = bakery.Run(again);
            var tree = Collect(folders, bakery);
            var faults = Check(tree, typeof(ContentBuild).Assembly);
            if (faults.Count > 0)
                return faults;
            new TreeWriter(tree).Write();
            // Taken anew, as baking and writing may have changed the files that State looks at.
            File.WriteAllText(StateFile, State());
            return baked.Count > 0 && again.Count == 0 && Environment.GetEnvironmentVariable("CI") == "true"
                ? [new("content", 0, 0, "Committed results were older than their sources. They are baked now, commit them: " + string.Join(", ", baked))]
                : [];
        }
        catch (Exception e) when (FaultOf(e) is { } fault)
        {
            return [fault];
        }
    }

    /// <summary>
    /// The order counts: a path added twice throws and names the earlier source, and texts come
    /// last, when the files and results are in the tree.
    /// </summary>
    public static ContentTree Collect(ContentFolders folders, Bakery bakery)
    {
        var tree = new ContentTree(folders);
        foreach (var file in folders.FilesBelow("resources").Concat(folders.FilesBelow("cdn")))
            tree.Add(file, file);
        foreach (var file in folders.FilesBelow("manifest"))
            tree.Add("cdn/assets/Manifests/" + file["manifest/".Length..], file);
        foreach (var (target, source) in bakery.Results)
            tree.Add(target, source);
        foreach (var text in Everything<IContentText>(typeof(ContentBuild).Assembly))
            text.Add(tree);
        return tree;
    }

    /// <summary>Runs all checks of an assembly.</summary>
    public static IReadOnlyList<Fault> Check(ContentTree tree, Assembly assembly)
    {
        var faults = new List<Fault>();
        foreach (var check in Everything<IContentCheck>(assembly))
            try
            {
                faults.AddRange(check.Check(tree));
            }
            catch (FaultException e)
            {
                // A FaultException ends only its own check; the others still run.
                faults.Add(e.Fault);
            }
        return [.. faults.Distinct()];
    }

    /// <summary>
    /// Each class needs a public constructor without parameters. The sort by name keeps the order
    /// the same from run to run.
    /// </summary>
    public static IReadOnlyList<T> Everything<T>(Assembly assembly) =>
        [.. assembly.GetTypes().Where(t => t is { IsAbstract: false, IsClass: true } && typeof(T).IsAssignableFrom(t)).OrderBy(t => t.FullName, StringComparer.Ordinal).Select(t => (T)Activator.CreateInstance(t)!)];

    /// <summary>Two builds may run side by side, for example of the game and of the tests.</summary>
    private FileStream WaitForTurn()
    {
        Directory.CreateDirectory(folders.Artifacts);
        // 6000 waits of 100 ms are about ten minutes; after that the IOException goes out to the
        // caller.
        for (var tries = 0; ; tries++)
            try
            {
                return new FileStream(Path.Combine(folders.Artifacts, "content.lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            }
            catch (IOException) when (tries < 6000)
            {
                System.Threading.Thread.Sleep(100);
            }
    }

    /// <summary>
    /// Reads no contents, only path, length and time of each file. The module ids make a rebuilt
    /// program count as a change too.
    /// </summary>
    private string State()
    {
        var state = new StringBuilder();
        foreach (var assembly in new[] { typeof(ContentBuild).Assembly, typeof(Engine.Palette).Assembly })
            state.Append(assembly.ManifestModule.ModuleVersionId).Append('\n');
        foreach (var folder in new[] { folders.Sources, folders.Resources, folders.Cdn })
            if (Directory.Exists(folder))
                foreach (var file in new DirectoryInfo(folder).EnumerateFiles("*", SearchOption.AllDirectories).OrderBy(f => f.FullName, StringComparer.Ordinal))
                    state.Append(file.FullName).Append('\t').Append(file.Length).Append('\t').Append(file.LastWriteTimeUtc.Ticks).Append('\n');
        return state.ToString();
    }

    /// <summary>
    /// Bakes run in parallel, so their faults arrive wrapped in an AggregateException; the first
    /// one found is taken. Null lets the exception pass the filter in Run.
    /// </summary>
    private static Fault? FaultOf(Exception e) => e switch
    {
        FaultException f => f.Fault,
        AggregateException all => all.InnerExceptions.Select(FaultOf).FirstOrDefault(f => f != null),
        _ => null,
    };
}
