/*
 * Collects the life of each request, from creation to the end of parsing, and shows the finished
 * ones in a paged list with an average time. The reporting methods take the time at once but only
 * queue the change; Update runs the queue, so the dictionaries are changed there and not on the
 * reporting thread. A request has to be reported by RequestCreated first, because later reports
 * look it up by id in PendingRequests. ParsingEnded enters it in DoneRequests as well, from where
 * the average, the list and the details are drawn.
 */
using System.Collections.Concurrent;
using System.Diagnostics;
using Engine;
using Tuppets.Core;
using Tuppets.Ui;

namespace Tuppets.Developer;

/// <summary>Lists the requests that are reported to it, with their times. Reports may come from any thread and count from the next frame.</summary>
public class DebugPanel : Component
{
    public const int DetailSplitLenght = 5000;

    private const int MostPieces = 4;

    /// <summary>
    /// One clock for all requests. Its readings count from the start of the stopwatch, so only
    /// differences between them mean anything.
    /// </summary>
    private static readonly Stopwatch Stopwatch = Stopwatch.StartNew();

    public SceneObject Background = null!;
    public SceneObject DetailPrefab = null!;
    public LayoutGroup DetailTable = null!;
    public Label AverageRequestTimeLabel = null!;
    public PagedListConfig EntryListConfig = null!;

    private readonly ConcurrentQueue<Action> _reports = new();
    private readonly List<SceneObject> detailTransforms = [];
    /// <summary>
    /// Set when a creation report is run, so it holds the id of the request created last, finished
    /// or not.
    /// </summary>
    private int lastDoneRequestId;
    private PagedListProvider<int, DebugPanelEntry>? _entryListProvider;

    public static DebugPanel? Instance { get; private set; }

    /// <summary>
    /// Finished requests stay in here too, until OnClear takes them out.
    /// </summary>
    public Dictionary<int, DebugPanelDataset> PendingRequests { get; } = [];

    public Dictionary<int, DebugPanelDataset> DoneRequests { get; } = [];

    private PagedListProvider<int, DebugPanelEntry> Entries => _entryListProvider ??= new(EntryListConfig) { UpdateDelegate = UpdateDebugEntry, ResetDelegate = ResetDebugEntry };

    protected override void Awake()
    {
        Instance = this;
        MessageQueue.RequestSent += RequestSent;
        MessageQueue.RequestResponded += RequestResponded;
        ShowAverage();
    }

    protected override void Update()
    {
        // Reports run in the order they came in, and those that arrive during the loop are still
        // run in the same frame.
        while (_reports.TryDequeue(out var report))
            report();
    }

    protected override void OnDestroyed()
    {
        // Without this the queue would go on holding and calling a panel that is destroyed.
        MessageQueue.RequestSent -= RequestSent;
        MessageQueue.RequestResponded -= RequestResponded;
        Instance = null;
    }

    /// <param name="request">As it may stand in a log, without passwords.</param>
    public void RequestCreated(int id, string request)
    {
        var dataset = new DebugPanelDataset(id, request, Stopwatch.ElapsedMilliseconds);
        _reports.Enqueue(() => PendingRequests[lastDoneRequestId = id] = dataset);
    }

    public void RequestSent(int id) => Report(id, (request, now) => request.Senttime = now);

    public void RequestResponded(int id, string response) => Report(id, (request, now) => (request.ResposeTime, request.Response) = (now, response));

    public void ParsingStarted(int id) => Report(id, (request, now) => request.ParseStartTime = now);

    /// <summary>
    /// The end time must be set before ShowAverage runs, since the total is counted from it; while
    /// it is still 0 the total would come out negative.
    /// </summary>
    public void ParsingEnded(int id) => Report(id, (request, now) =>
    {
        request.ParseEndTime = now;
        DoneRequests[id] = request;
        ShowAverage();
        Entries.UpdateData([.. DoneRequests.Keys], keepPage: true);
    });

    /// <summary>
    /// Falls back to an empty request with id 0, before the first one is created and after OnClear
    /// has removed the last one.
    /// </summary>
    public DebugPanelDataset GetLastRequest() => PendingRequests.GetValueOrDefault(lastDoneRequestId) ?? new(0, "", 0);

    public void ToggleActive()
    {
        Background.SetActive(!Background.ActiveSelf);
        if (!Background.ActiveSelf)
            return;
        // The list is filled again only on opening, and then turned to its last page.
        Entries.UpdateData([.. DoneRequests.Keys]);
        Entries.JumpToPage(Entries.PageCount);
    }

    public void OnClear()
    {
        // Only finished requests leave PendingRequests, so those still under way can go on to
        // report and finish. This has to come before DoneRequests is cleared, which would leave no
        // ids to go through.
        foreach (var id in DoneRequests.Keys)
            PendingRequests.Remove(id);
        DoneRequests.Clear();
        Entries.UpdateData([]);
        RemoveDetails();
        ShowAverage();
    }

    public void ShowDetails(int id)
    {
        RemoveDetails();
        // Cuts the details into blocks of 5000 letters and keeps at most four: 12,000 letters give
        // 5000, 5000 and 2000, while 30,000 give four full blocks and then "[...]". An unknown id
        // gives no block, but the old ones are gone by then.
        var pieces = DoneRequests.GetValueOrDefault(id)?.Details.Chunk(DetailSplitLenght).Take(MostPieces).Select(letters => new string(letters)).ToList() ?? [];
        foreach (var piece in pieces.Count == MostPieces ? pieces.Append("[...]") : pieces)
        {
            var block = Things.Copy(DetailPrefab, DetailTable.Object);
            block.GetBelow<Label>(true)!.Text = $"<color=black>{piece}</color>";
            block.SetActive(true);
            detailTransforms.Add(block);
        }
    }

    private static void UpdateDebugEntry(DebugPanelEntry entry, int id) => entry.Setup(id);

    private static void ResetDebugEntry(DebugPanelEntry entry) => entry.Reset();

    /// <summary>
    /// The time is read here, on the calling thread, and not in the queued action, so waiting for
    /// the next frame doesn't count as request time. A report whose id isn't pending when it is run
    /// is dropped.
    /// </summary>
    private void Report(int id, Action<DebugPanelDataset, long> note)
    {
        var now = Stopwatch.ElapsedMilliseconds;
        _reports.Enqueue(() =>
        {
            if (PendingRequests.TryGetValue(id, out var request))
                note(request, now);
        });
    }

    private void ShowAverage()
    {
        // DefaultIfEmpty supplies a single 0, because Average throws on an empty sequence of
        // floats. With nothing done the label reads 0.000 ms in green.
        var averageRequestTime = DoneRequests.Values.Select(request => (float)request.TotalRequestTime).DefaultIfEmpty().Average();
        AverageRequestTimeLabel.Text = DebugPanelDataset.Coloured(averageRequestTime, $"Average Request Time: {averageRequestTime:f3} ms");
    }

    private void RemoveDetails()
    {
        detailTransforms.ForEach(block => block.Destroy());
        detailTransforms.Clear();
    }
}
