using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// The software renderer takes and returns tens of megabytes for every picture. By default the C library hands
/// them back to the system each time, and fetching them again costs more than drawing. So keep them.
/// </summary>
public static partial class Heap
{
    private const int TrimThreshold = -1;
    private const int TopPad = -2;
    private const int MapThreshold = -3;

    public static void KeepMemory()
    {
        if (!OperatingSystem.IsLinux())
            return;
        try
        {
            _ = Set(TrimThreshold, int.MaxValue);
            _ = Set(TopPad, 64 << 20);
            _ = Set(MapThreshold, 1 << 30);
        }
        catch (EntryPointNotFoundException)
        {
            // Another C library: nothing to tune.
        }
    }

    /// <summary>Hands back to the system what loading has left behind.</summary>
    public static void Trim()
    {
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        if (!OperatingSystem.IsLinux())
            return;
        try
        {
            _ = GiveBack(0);
        }
        catch (EntryPointNotFoundException)
        {
            // Another C library: it knows by itself when.
        }
    }

    [LibraryImport("libc", EntryPoint = "malloc_trim")]
    private static partial int GiveBack(nuint kept);

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int Set(int parameter, int value);
}
