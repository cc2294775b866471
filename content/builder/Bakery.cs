/*
 * Finds the bakes whose sources no longer match the hash noted in their baker's list, makes them
 * and puts the new files and hashes in place. Run goes in waves: bakers that need nothing from
 * those still left are handled together, then the next ones, which read the finished results. In a
 * wave, RunTogether hashes and compares on one thread, and MakeOne then works in parallel. Results
 * reads the lists from disk, so it names the new files only once Run is through.
 */
using System.Diagnostics;
using System.IO;
using System.Security.Cryptography;
using System.Text;
using System.Threading.Tasks;

namespace Tuppets.Content.Builder;

/// <summary>Bakes whatever has other sources than it was made from.</summary>
public sealed class Bakery(ContentFolders folders, IReadOnlyList<IBaker> bakers)
{
    private const string ResultFolder = "baked", ListName = "sources.txt";

    private static readonly string[] TextEndings = [".cs", ".xml", ".json", ".txt", ".md"];

    /// <summary>
    /// Filled before the parallel part of a wave, so it needs no lock. A hash is kept as long as
    /// the Bakery, so results of others may be hashed only after they are baked; the waves see to
    /// that.
    /// </summary>
    private readonly Dictionary<string, string> _hashes = [];

    /// <summary>Finished files by their path in the trees.</summary>
    public IEnumerable<(string Target, string Source)> Results =>
        from baker in bakers
        where baker.Target.Length > 0
        from file in BakedList.Read(ListFile(baker)).Entries.Values.SelectMany(e => e.Files)
        select ($"{baker.Target}/{file}", $"{baker.Folder}/{ResultFolder}/{file}");

    /// <summary>Names of what was baked.</summary>
    public IReadOnlyList<string> Run(IReadOnlyList<string> again)
    {
        var baked = new List<string>();
        var left = bakers.ToList();
        while (left.Count > 0)
        {
            // Whoever needs results of others waits for them.
            var ready = left.Where(b => !left.Any(other => other != b && UsesResultsOf(b, other))).ToList();
            // Nobody ready means a ring, such as A from B and B from A; without this the loop
            // would never end.
            if (ready.Count == 0)
                throw new InvalidOperationException("These wait for each other's results: " + string.Join(", ", left.Select(b => b.Folder)));
            baked.AddRange(RunTogether(ready, again));
            left.RemoveAll(ready.Contains);
        }
        return baked;
    }

    private static bool UsesResultsOf(IBaker baker, IBaker other) =>
        baker.Bakes.Any(b => b.Sources.Any(s => s.StartsWith($"{other.Folder}/{ResultFolder}", StringComparison.Ordinal)));

    private List<string> RunTogether(List<IBaker> ready, IReadOnlyList<string> again)
    {
        var lists = ready.ToDictionary(b => b, b => BakedList.Read(ListFile(b)));
        var due = new List<(IBaker Baker, Bake Bake, string Hash)>();
        foreach (var baker in ready)
        {
            var bakes = baker.Bakes.ToList();
            foreach (var bake in bakes)
            {
                var hash = HashOf(bake);
                var entry = lists[baker].Entries.GetValueOrDefault(bake.Name);
                // The hash must match, the files must still be there, and nothing in again may
                // begin the bake's name: "clo" forces "clouds". Without an entry the first test
                // fails, so its files aren't asked for.
                var fresh = entry?.Hash == hash && entry.Files.All(f => File.Exists(ResultPath(baker, f))) && !again.Any(n => bake.Name.StartsWith(n, StringComparison.OrdinalIgnoreCase));
                if (!fresh)
                    due.Add((baker, bake, hash));
            }
            // Bakes that the baker no longer has lose their entry and files. ToList is needed, as
            // Forget removes from the keys that are being walked through.
            foreach (var gone in lists[baker].Entries.Keys.Except(bakes.Select(b => b.Name)).ToList())
                Forget(baker, lists[baker], gone, []);
        }

        var options = new ParallelOptions { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount / 2) };
        Parallel.ForEach(due, options, d => MakeOne(d.Baker, d.Bake, d.Hash, lists[d.Baker]));
        return [.. due.Select(d => $"{d.Baker.Folder}/{d.Bake.Name}")];
    }

    private void MakeOne(IBaker baker, Bake bake, string hash, BakedList list)
    {
        var clock = Stopwatch.StartNew();
        var workplace = Path.Combine(folders.Artifacts, "baking", baker.Folder, bake.Name);
        if (Directory.Exists(workplace))
            Directory.Delete(workplace, true);
        var output = new BakeOutput(folders, workplace);
        bake.Make(output);

        // Bakes of one baker share this list and its file. A failed Make doesn't get here, so the
        // old files and entry stay.
        lock (list)
        {
            // This also takes the old entry off the disk before files move, so after a run that
            // breaks off halfway the bake is due again.
            Forget(baker, list, bake.Name, output.Files);
            foreach (var file in output.Files)
            {
                var result = ResultPath(baker, file);
                Directory.CreateDirectory(Path.GetDirectoryName(result)!);
                File.Move(Path.Combine(workplace, file), result, true);
            }
            list.Entries[bake.Name] = new(hash, [.. output.Files]);
            list.Write(ListFile(baker));
        }
        Directory.Delete(workplace, true);
        Console.WriteLine($"Baked {baker.Folder}/{bake.Name} in {clock.Elapsed.TotalSeconds:0.0} s");
    }

    /// <summary>
    /// Files in keep stay: with a.png and b.png before and b.png and c.png now, only a.png is
    /// deleted.
    /// </summary>
    private void Forget(IBaker baker, BakedList list, string name, IReadOnlyList<string> keep)
    {
        if (!list.Entries.Remove(name, out var entry))
            return;
        foreach (var file in entry.Files.Except(keep))
            File.Delete(ResultPath(baker, file));
        list.Write(ListFile(baker));
    }

    private string ListFile(IBaker baker) => ResultPath(baker, ListName);

    private string ResultPath(IBaker baker, string file) => Path.Combine(folders.Sources, baker.Folder, ResultFolder, file);

    private string HashOf(Bake bake)
    {
        var all = new StringBuilder();
        foreach (var source in bake.Sources)
        {
            // For the source "art/sky" a file "art/sky/baked/x.png" is skipped, else a bake could
            // depend on its own results. The source "art/sky/baked" keeps it, since only the rest
            // of the path is searched.
            var files = File.Exists(folders.Full(source)) ? [source] : folders.FilesBelow(source).Where(f => !f[source.Length..].Contains($"/{ResultFolder}/")).ToList();
            if (files.Count == 0)
                throw new FaultException(new("content/" + source, 0, 0, $"\"{bake.Name}\" is made from this, but it isn't there."));
            foreach (var file in files)
                all.Append(HashOfFile(file)).Append('\n');
        }
        return Short(SHA256.HashData(Encoding.UTF8.GetBytes(all.ToString())));
    }

    private string HashOfFile(string file)
    {
        if (_hashes.TryGetValue(file, out var known))
            return known;
        var bytes = File.ReadAllBytes(folders.Full(file));
        // A checkout may have changed the line ends.
        if (TextEndings.Contains(Path.GetExtension(file)))
            bytes = [.. bytes.Where(b => b != '\r')];
        return _hashes[file] = Short(SHA256.HashData(bytes));
    }

    private static string Short(byte[] hash) => Convert.ToHexStringLower(hash.AsSpan(0, 8));
}
