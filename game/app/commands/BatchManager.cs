/*
 * Sends the player's queued actions and matches the server's replies to them. LazyBatch calls
 * ExecuteBatch when it is sent, and stays in _pendingBatches until OnBatchExecuted has passed on
 * the results. The batch is held outside the time between InitializeSelf and DeInitializeSelf,
 * because only then are the reply handlers subscribed. Replies that fit no batch, and most errors,
 * end the game through a message.
 */
using Engine;
using Tuppets.Core;
using Tuppets.Ui;

namespace Tuppets.App;

/// <summary>Sends the player's actions: when there are enough, every so many seconds, and when the game is paused.</summary>
public class BatchManager : InitializableService, IUpdatable, IBatchManager
{
    private const int WipMode = -2;
    private const int AdminMode = -3;

    private readonly IBatchService _batchService;
    private readonly List<ExecutionBatch> _pendingBatches = [];
    /// <summary>
    /// Seconds between timed sends, unless the constant batch_request_time replaces it.
    /// </summary>
    private int _lazyBatchDelay = 30;
    private float _lazyBatchTimer;

    public BatchManager(IBatchService batchService, IMessageBus bus) : base(bus)
    {
        _batchService = batchService;
        LazyBatch = new ExecutionBatch("batch_lazy", 30, bus, ExecuteBatch) { IsHeld = true };
        // Not registered for cleanup, unlike the pause subscription: OnLoggedIn only acts while
        // the service is not initialized.
        _ = bus.Subscribe<UserLoggedInMessage>(OnLoggedIn);
    }

    public override int PriorityNum => 4;

    public override InitPriority Priority => InitPriority.PreInit;

    public ExecutionBatch LazyBatch { get; }

    public bool BatchesPending => _pendingBatches.Count > 0;

    public void SetUpdater(IUpdater updater) => updater.AddUpdatable(this);

    public bool TimedUpdate(float dtime)
    {
        _lazyBatchTimer += dtime;
        // Only Flush resets the timer. If a full batch goes out at 20 seconds, the timed send
        // still follows at 30.
        if (_lazyBatchTimer >= _lazyBatchDelay)
            Flush();
        return true;
    }

    public void ExecuteBatch(ExecutionBatch batch, List<Dictionary<string, object?>> entries)
    {
        _batchService.ExecuteBatch(entries, batch.Id);
        _pendingBatches.Add(batch);
    }

    protected override void InitializeSelf()
    {
        _batchService.executeBatch.OnComplete += OnBatchExecuted;
        _batchService.executeBatch.OnError += OnBatchError;
        AddSubscribtionForCleanup(_bus.Subscribe<GamePausedMessage>(_ => Flush()));
        if (Const.Has("batch_size"))
            LazyBatch.BatchSize = (int)Const.Get("batch_size");
        if (Const.Has("batch_request_time"))
            _lazyBatchDelay = (int)Const.Get("batch_request_time");
        IsInitializedSelf = true;
        // Has to come last: releasing the batch sends at once whatever fell due while it was held,
        // and the handlers must be there for the reply.
        LazyBatch.IsHeld = false;
    }

    protected override void DeInitializeSelf()
    {
        _batchService.executeBatch.OnComplete -= OnBatchExecuted;
        _batchService.executeBatch.OnError -= OnBatchError;
        LazyBatch.IsHeld = true;
        DropAll();
    }

    // What routines of the ended session still did belongs to a park that is loaded anew.
    private void OnLoggedIn(UserLoggedInMessage message)
    {
        if (!IsInitialized)
            DropAll();
    }

    private void DropAll()
    {
        // Read before clearing, since afterwards both would look empty and the message that
        // nothing is pending would be left out.
        var wasSaving = BatchesPending || !LazyBatch.IsEmpty;
        LazyBatch.DeInitialize();
        _pendingBatches.Clear();
        if (wasSaving)
            _bus.Publish(new PendingBatchMessage(this, false));
    }

    private void Flush()
    {
        // Does nothing while a batch is on its way; the timer restarts all the same, so the
        // waiting actions get another full interval unless the queue fills up first.
        LazyBatch.Execute();
        _lazyBatchTimer = 0;
    }

    private void OnBatchExecuted(ExecuteBatchResponse response)
    {
        if (response.exception != null)
        {
            var error = new WebError { message = response.exception.message };
            _bus.Publish(new TerminateGameMessage(this, TerminateError.UncaughtException, error));
            Logger.Log("[Batch]Exception occured: " + response.exception, LogLevel.Error);
        }
        var results = response.batch ?? [];
        // Results are handed out even beside an exception if their number fits. If it doesn't, the
        // exception has already ended the game and no second message is needed.
        if (response.batch_id != LazyBatch.Id || !LazyBatch.HandleResults(results))
        {
            if (response.exception != null)
                return;
            // Left alone, the batch would be on its way for ever and nothing would be saved any more.
            var error = new WebError { message = $"The answer \"{response.batch_id}\" with {results.Count} results fits no batch." };
            _bus.Publish(new TerminateGameMessage(this, TerminateError.CriticalCommunicationFault, error));
            return;
        }
        // HandleResults may already have sent the next full batch, which puts LazyBatch in the
        // list a second time. Remove takes out one entry, so the other keeps BatchesPending true.
        _pendingBatches.Remove(LazyBatch);
        if (!BatchesPending)
            _bus.Publish(new PendingBatchMessage(this, false));
    }

    private void OnBatchError(WebError error)
    {
        // These two codes show the server's message in a popup whose button quits the game; any
        // other error terminates it.
        if (error.code is not (WipMode or AdminMode))
        {
            _bus.Publish(new TerminateGameMessage(this, TerminateError.UncaughtException, error));
            return;
        }
        var quit = new NotificationButton(Loca.Get("alert_button_ok"), _ => World.Current.System<Device>().Quit());
        var data = new StandardNotificationData { Content = Loca.Get(error.message ?? ""), Priority = PopupPriority.PRIORITY_ERROR, ShowInForeignPark = true };
        _bus.Publish(new ShowPopupMessage(this, typeof(SpecialErrorNotification), [quit], data));
    }
}
