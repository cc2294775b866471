/*
 * Groups the loaded objects by kind and counts them. Sample turns the counts into text for the
 * screen, with the change since the previous count; Dump adds the sizes and writes a file. Both go
 * through Count, which replaces TypeCount and the totals for the scene.
 */
using System.IO;
using Engine;

namespace Tuppets.Developer;

/// <summary>Counts what is loaded, by kind: as a sample for the screen, or as a file that lists everything.</summary>
public class MemoryData(World world)
{
    private const float Kilo = 1024, Mega = Kilo * Kilo;

    public string Scene { get; private set; } = "";

    public int Total { get; private set; }

    /// <summary>
    /// Set by Dump alone, like TypeMemory, so after a Sample both still belong to the last dump.
    /// </summary>
    public long TotalMem { get; private set; }

    public SortedDictionary<MemoryDataType, int> TypeCount { get; private set; } = [];

    public SortedDictionary<MemoryDataType, int> OldTypeCount { get; private set; } = [];

    public SortedDictionary<MemoryDataType, long> TypeMemory { get; private set; } = [];

    public string dataString { get; private set; } = "";

    /// <summary>
    /// DoNotVerify returns the path even if the folder is missing; Dump creates it.
    /// </summary>
    public string DumpFolder { get; set; } = Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.MyDocuments, Environment.SpecialFolderOption.DoNotVerify), "Tuppets", "memdump");

    /// <summary>
    /// The limits are inclusive: 1023 stays in bytes, 1024 becomes kb.
    /// </summary>
    public static string MemoryText(long bytes) => bytes >= Mega ? $"{bytes / Mega:.000} mb" : bytes >= Kilo ? $"{bytes / Kilo:.000} kb" : $"{bytes} b";

    public void Sample(string scene)
    {
        world.Log.Write("refresh!");
        // Has to be kept before Count puts a new dictionary in place. After a Dump, the comparison
        // is with the counts of that dump.
        OldTypeCount = TypeCount;
        Count(scene);
        // A kind that went from 12 to 15 gives 0015, its name and 3. New and unchanged kinds show
        // no difference, and vanished ones have no line.
        dataString = string.Concat(TypeCount.Select(kind =>
            $"{kind.Value:0000}\t{kind.Key}{(OldTypeCount.TryGetValue(kind.Key, out var old) && old != kind.Value ? $"\t{kind.Value - old}" : "")}\n"));
    }

    /// <returns>The file that was written.</returns>
    public string Dump(string scene)
    {
        var kinds = Count(scene);
        TypeMemory = new(kinds.ToDictionary(kind => kind.Key, kind => kind.Sum(one => (long)one.Size)));
        TotalMem = TypeMemory.Values.Sum();
        // The name is exact to the second, so a second dump of the same scene within it overwrites
        // the first.
        var name = $"{world.Time.DeviceLocal:yyyy-MM-dd-HH-mm-ss}{(scene.Length > 0 ? " " + scene.Replace("scenes_", "") : "")}.log";
        var file = Path.Combine(Directory.CreateDirectory(DumpFolder).FullName, name);
        File.WriteAllLines(file,
        [
            scene, "--", "", $"{MemoryText(TotalMem)}\t{Total}\t Total",
            .. TypeMemory.Select(kind => $"{Share(kind.Value, TotalMem)}\t{TypeCount[kind.Key]}\t{kind.Key}"),
            "", "MonoUsedSize:\t" + MemoryText(GC.GetTotalMemory(false)), "MonoHeapSize:\t" + MemoryText(GC.GetGCMemoryInfo().TotalCommittedBytes), "",
            .. TypeMemory.SelectMany(kind => kinds[kind.Key].Order(MemoryDataSet.Order)
                .Select(one => $"{Share(one.Size, kind.Value)}\t{one.TypeName}\t{(one.Name.Length > 0 ? one.Name : "-")}")
                .Prepend($"#### {kind.Key} ####").Append("")),
        ]);
        world.Log.Write("Dump created!");
        return file;
    }

    /// <summary>
    /// 512 of 2048 bytes gives 25.00%. Dividing as double means that a total of zero doesn't throw.
    /// </summary>
    private static string Share(long bytes, long of) => $"{MemoryText(bytes)}\t{(double)bytes / of * 100:0.00}%";

    private ILookup<MemoryDataType, MemoryDataSet> Count(string scene)
    {
        var kinds = LoadedObject.All(world).Select(MemoryDataSet.Of).ToLookup(one => one.Type);
        // Builds a new dictionary instead of changing the old one, which OldTypeCount may still
        // hold.
        TypeCount = new(kinds.ToDictionary(kind => kind.Key, kind => kind.Count()));
        (Scene, Total) = (scene, TypeCount.Values.Sum());
        return kinds;
    }
}
