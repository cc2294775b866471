/*
 * Puts the latest figures of MemoryData and the waiting log messages on the screen at each update.
 * Sample and Dump take new figures; between them the text stays the same. A routine started in
 * Awake runs on in the editor and reports garbage whenever one of the two flags is set.
 */
using System.Collections;
using Engine;
using Tuppets.Core;

namespace Tuppets.Developer;

/// <summary>Shows what is in memory and, if asked, the log. In the editor it also reports garbage and how many entities and modules live.</summary>
public class Debugging : Component
{
    private const string SampleName = "default";
    private const float ReportSeconds = 5;

    public bool LogGarbage;
    public bool LogGarbageOnce;
    public Label Statistics = null!;
    public SceneObject LogView = null!;

    /// <summary>Switched off; each line of the log is a copy of it.</summary>
    public Label LogLine = null!;

    private readonly Queue<string> _messages = new();
    private MemoryData _memoryData = null!;

    public bool DebugConsole { get; set; }

    public MemoryData MemoryData => _memoryData;

    protected override void Awake()
    {
        Logger.LoggingMessage += OnLogged;
        StartRoutine(ReportGarbage());
        _memoryData = new MemoryData(World);
    }

    protected override void Update()
    {
        Statistics.Text = $"Scene: {_memoryData.Scene}\nTotal: {_memoryData.Total}\n{_memoryData.dataString.Replace("\t", "   ")}";
        LogView.SetActive(DebugConsole);
        // Messages wait in the queue until here, so the labels are made during the update and in
        // the order of logging.
        while (_messages.TryDequeue(out var message))
        {
            var line = Things.Copy(LogLine, LogLine.Object.Parent);
            line.Text = message;
            line.Object.SetActive(true);
        }
    }

    /// <summary>
    /// The event would otherwise go on holding and calling the destroyed object.
    /// </summary>
    protected override void OnDestroyed() => Logger.LoggingMessage -= OnLogged;

    public void Sample() => _memoryData.Sample(SampleName);

    public void Dump() => _memoryData.Dump(SampleName);

    /// <summary>
    /// Repeats because finalizers can release more memory for the next round, five rounds at most.
    /// Rounds that free 4096, 1024 and 0 bytes give 5. Less than 1024 bytes in all comes out as 0.
    /// </summary>
    private static long CollectKilobytes()
    {
        long sum = 0, freed;
        var rounds = 0;
        do
        {
            var before = GC.GetTotalMemory(false);
            GC.Collect();
            GC.WaitForPendingFinalizers();
            freed = before - GC.GetTotalMemory(true);
            sum += freed;
        }
        // The server's threads go on making garbage, so the two may never be equal.
        while (freed != 0 && ++rounds < 5);
        return sum / 1024;
    }

    private void OnLogged(object? sender, LogEventArgs entry)
    {
        // With the console off, messages are dropped and don't appear when it is switched on
        // later.
        if (DebugConsole)
            _messages.Enqueue(entry.message);
    }

    private IEnumerator ReportGarbage()
    {
        yield return null;
        if (!World.Settings.IsEditor)
            yield break;
        Type[] observed = [typeof(GameEntity), .. typeof(GameEntity).Assembly.GetTypes().Where(type => type.IsClass && type.IsAssignableTo(typeof(IGameEntityModule)))];
        while (true)
        {
            if (LogGarbage || LogGarbageOnce)
            {
                // The collection runs before the counts are read, so instances finalized by it are
                // already subtracted. GetField sees only a public field that the type declares
                // itself; a static one isn't found through a derived type.
                Logger.Log($"[GC]Collected {CollectKilobytes()} kBytes of Garbage\n" + string.Join('\n', observed.Select(type =>
                    type.GetField("InstanceCount") is { IsStatic: true } count ? $"Instances of {type.Name}: {count.GetValue(null)}" : $"Instances of {type.Name} cannot be determined")));
                // Ends the single report, while LogGarbage repeats it after each pause.
                LogGarbageOnce = false;
            }
            yield return Wait.Seconds(ReportSeconds);
        }
    }
}
