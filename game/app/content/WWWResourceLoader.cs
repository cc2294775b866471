/*
 * Queues resources and starts their downloads from the frame loop. Configure supplies the
 * addresses and the timeout, while Awake opens the XmlCache and drops what has expired.
 * LoadResource only marks a definition and puts it in _enqueued; Update moves it on to _loading
 * when there is room and starts its routine. The progress members look at _loading alone, so
 * requests that still wait are not counted.
 */
using System.Globalization;
using System.Text;
using Engine;
using Orvane.Cache;
using Tuppets.Core;

namespace Tuppets.App;

/// <summary>Fetches resources from the content server, one after the other, and keeps texts for some weeks.</summary>
public partial class WWWResourceLoader : Component, IResourceLoader, IConfigurable
{
    public const int MaxLoading = 1;
    public const int ResourceVersion = 47;

    private const string CacheName = "QLRTH7HP";

    /// <summary>
    /// Each thread has its own value: one that has neither run Configure nor set CdnUrl reads an
    /// empty text.
    /// </summary>
    [ThreadStatic]
    private static string? _cdnUrl;

    private readonly List<LoadingResource> _loading = [];
    private readonly Queue<LoadingResource> _enqueued = new();
    private XmlCache _cache = null!;
    private IConfig? _config;
    private string? _baseUrl;

    /// <summary>Address of the content server, without a slash at its end.</summary>
    public static string CdnUrl
    {
        get => _cdnUrl ?? "";
        set => _cdnUrl = value;
    }

    /// <summary>Seconds after which a download counts as failed; 0: never.</summary>
    public float Timeout { get; private set; }

    public bool Loading => _loading.Count > 0;

    public int ProcessCount => _loading.Count;

    /// <summary>0 to 100.</summary>
    public float Progress => Loading ? _loading.Average(resource => resource.Progress) : 100;

    /// <summary>A line for each resource on its way.</summary>
    public string LoadingMessage => _loading.Aggregate(
        new StringBuilder(),
        (text, resource) => text.AppendLine(CultureInfo.InvariantCulture, $"{resource.Name} {resource.Progress:F2}")).ToString();

    public bool IsDevServer => IsServer("servers/development");

    public bool IsStageServer => IsServer("servers/staging");

    public bool IsLiveServer => IsServer("servers/live");

    public void Configure(IConfig config)
    {
        _config = config;
        CdnUrl = config.GetValue("cdn/baseurl") ?? "";
        _baseUrl = config.GetValue("remote/baseurl");
        // The invariant culture reads "2.5" alike on devices that write a decimal comma. A missing
        // or unreadable value gives 0.
        Timeout = float.TryParse(config.GetValue("timeout"), CultureInfo.InvariantCulture, out var seconds) ? seconds : 0;
        Logger.Log("[CDN:g]Baseurl set to " + CdnUrl);
    }

    public void LoadResource(ResourceDefinition def)
    {
        // Only an Unloaded definition is queued. Its state changes at once, so asking again before
        // the download starts adds no second entry.
        if (def.state != ResourceState.Unloaded)
            return;
        def.state = ResourceState.Loading;
        _enqueued.Enqueue(new LoadingResource(this, def));
    }

    protected override void Awake()
    {
        _cache = Get<XmlCache>() ?? Object.Add<XmlCache>();
        _cache.LoadCache(CacheName);
        _cache.CleanUpCache();
    }

    protected override void Update()
    {
        // The count is tested first, so nothing is dequeued without a free place. With three
        // waiting and none loading, the first starts, the count reaches 1 and the loop ends.
        while (_loading.Count < MaxLoading && _enqueued.TryDequeue(out var next))
        {
            _loading.Add(next);
            Logger.Log("[Loader:g]Starting " + next.Name);
            StartRoutine(next.Load());
        }
    }

    /// <summary>
    /// Without the test for an empty address, a missing base and a missing entry would both be null
    /// and count as equal.
    /// </summary>
    private bool IsServer(string path) => !string.IsNullOrEmpty(_baseUrl) && _baseUrl == _config?.GetValue(path);
}
