namespace Tuppets.Core;

/// <summary>Starts the services phase by phase, at most one phase a frame; the next one when all that were started are ready.</summary>
public class ApplicationInitializer : IInitializer, IUpdatable
{
    private readonly List<IInitializable> _toInitialize = [];
    private readonly List<IInitializable> _initializing = [];
    private readonly IMessageBus _messageBus;
    private IUpdater? _updater;
    private bool _ready;
    private bool _isInitializing;
    private int _currentPriority;
    private int _maxPriority;

    public ApplicationInitializer(IMessageBus messageBus)
    {
        _messageBus = messageBus;
        _ = messageBus.Subscribe<DeInitializeApplicationMessage>(OnRestartApp);
    }

    public bool AllInitialized => _toInitialize.TrueForAll(service => service.IsInitialized);

    public void SetUpdater(IUpdater updater) => _updater = updater;

    public void RegisterInitializable(IInitializable initializable, int priority)
    {
        _toInitialize.Add(initializable);
        if (_ready)
            startInitialize();
    }

    public void InitializeAll()
    {
        if (_ready)
            return;
        _ready = true;
        startInitialize();
    }

    public bool TimedUpdate(float dtime)
    {
        StartServicesOfPhase();
        ReportReadyServices();
        if (_initializing.Count == 0 && _currentPriority < _maxPriority)
        {
            _currentPriority++;
            Logger.Log("[Initialize Next] phase: " + _currentPriority);
        }
        if (!AllInitialized)
            return true;
        if (!_isInitializing)
            return false;
        // Cleared first: a listener that fails must not hear of it again in every frame.
        _isInitializing = false;
        _messageBus.Publish(new AllInitializedMessage(this));
        return false;
    }

    private void startInitialize()
    {
        if (_isInitializing)
            return;
        Logger.Log("StartInitialize");
        _isInitializing = true;
        // No service has phase -1, so the first step only leads to phase 0.
        _currentPriority = -1;
        _maxPriority = 0;
        _updater!.AddUpdatable(this);
    }

    // Services may register others while they start: no enumerators here.
    private void StartServicesOfPhase()
    {
        for (var i = 0; i < _toInitialize.Count; i++)
        {
            var service = _toInitialize[i];
            _maxPriority = Math.Max(_maxPriority, service.PriorityNum);
            if (service.IsInitialized || service.PriorityNum != _currentPriority || _initializing.Contains(service))
                continue;
            Logger.Log("[Initialize Next] " + service.GetType().Name);
            service.Initialize();
            _initializing.Add(service);
        }
    }

    private void ReportReadyServices()
    {
        // The news of one service can make another one ready, which is then reported in the same step.
        while (_initializing.Find(service => service.IsInitialized) is { } ready)
        {
            _initializing.Remove(ready);
            _messageBus.Publish(new InitializedMessage(this, ready));
        }
    }

    private void OnRestartApp(DeInitializeApplicationMessage message)
    {
        _updater?.RemoveUpdatable(this);
        _initializing.Clear();
        _ready = false;
        _isInitializing = false;
        for (var i = 0; i < _toInitialize.Count; i++)
            End(_toInitialize[i]);
    }

    // A service left running would keep the next start from ever being complete.
    private static void End(IInitializable service)
    {
        try
        {
            service.DeInitialize();
        }
        catch (Exception fault)
        {
            Logger.Log($"[Exception:r]{service.GetType().Name} did not end properly: {fault}", LogLevel.Error);
        }
    }
}
