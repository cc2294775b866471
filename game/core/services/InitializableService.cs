namespace Tuppets.Core;

/// <summary>
/// Base of every manager that takes part in the start-up. <see cref="InitializeSelf"/> runs once its dependencies are
/// ready; it sets <see cref="IsInitializedSelf"/> itself, usually when the first reply of the server is there.
/// </summary>
public abstract class InitializableService : IInitializable
{
    protected IMessageBus _bus;

    private bool _initializing;
    private List<IInitializable> _waitingForDependencies = [];
    private MessageSubscriptionToken? _subscription;
    private List<MessageSubscriptionToken>? _tokens;

    protected InitializableService(IMessageBus bus)
    {
        _bus = bus;
    }

    public bool IsInitialized => IsInitializedSelf;

    protected bool IsInitializedSelf { get; set; }

    public virtual int PriorityNum => 0;

    public virtual InitPriority Priority => InitPriority.Init;

    public virtual void InitPhase(InitPriority phase)
    {
    }

    /// <summary>Services of the same or an earlier phase that have to be ready first.</summary>
    protected virtual IEnumerable<IInitializable> Dependencies => [];

    protected abstract void InitializeSelf();

    protected abstract void DeInitializeSelf();

    public void Initialize()
    {
        if (_initializing || IsInitializedSelf)
            return;
        _initializing = true;
        foreach (var dependency in Dependencies)
        {
            if (!dependency.IsInitialized)
                dependency.Initialize();
        }
        _waitingForDependencies = Dependencies.Where(dependency => !dependency.IsInitialized).ToList();
        if (_waitingForDependencies.Count > 0)
        {
            _bus = ServiceLocator.Get<IMessageBus>();
            // One is left over when the game was reloaded while this service still waited.
            _subscription?.Dispose();
            _subscription = _bus.Subscribe<InitializedMessage>(OnComponentInitialized);
        }
        CheckInit();
    }

    public void DeInitialize()
    {
        try
        {
            DeInitializeSelf();
        }
        finally
        {
            CleanupSubscriptions();
            _initializing = false;
            IsInitializedSelf = false;
        }
    }

    /// <summary>Keeps the token of a subscription that lasts until the service is taken down.</summary>
    protected void AddSubscribtionForCleanup(MessageSubscriptionToken token) => (_tokens ??= []).Add(token);

    protected void CleanupSubscriptions()
    {
        if (_tokens == null)
            return;
        foreach (var token in _tokens)
            token.Dispose();
        _tokens.Clear();
    }

    private void CheckInit()
    {
        if (_waitingForDependencies.Count > 0)
            return;
        _subscription?.Dispose();
        _subscription = null;
        InitializeSelf();
    }

    private void OnComponentInitialized(InitializedMessage msg)
    {
        if (_waitingForDependencies.Remove(msg.InitializedObject))
            CheckInit();
    }
}
