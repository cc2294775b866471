using System.Collections;
using Tuppets.Core;

namespace Tuppets.App;

/// <summary>
/// Something the player does. It changes the own model at once and travels to the server in a batch; the answer comes
/// back to <see cref="ActionDone"/> or <see cref="ActionFailed"/>. A command is executed once.
/// </summary>
public abstract class AbstractCommand : ICommand, IExecutionBatchTarget
{
    private readonly Dictionary<string, object?> _transferData = [];
    private bool _isValidated;

    public enum BatchType
    {
        /// <summary>The batch is sent as soon as the command is in it.</summary>
        Instant,

        /// <summary>The command waits for the next batch.</summary>
        Lazy,
    }

    public abstract string CommandName { get; }

    public IReadOnlyDictionary<string, object?> TransferData => _transferData;

    protected static IBatchManager BatchManager => ServiceLocator.Get<IBatchManager>();

    protected static IMessageBus MessageBus => ServiceLocator.Get<IMessageBus>();

    protected static ICoroutineStarter CoroutineStarter => ServiceLocator.Get<ICoroutineStarter>();

    protected BatchType Batch { get; set; } = BatchType.Lazy;

    public void Execute()
    {
        if (!_isValidated)
        {
            ValidateExecution();
            return;
        }
        ExecuteCommand();
        CoroutineStarter.StartCoroutine(PlayExecutionEffects());
        _transferData.Add("command_name", CommandName);
        AddTransferData(_transferData);
        AddCommandToBatch();
        OnCommandAdded();
    }

    public virtual GameEntity GetEntity() => throw new NotImplementedException();

    public virtual void ActionDone(ExecutionBatchResult result)
    {
    }

    public virtual void ActionFailed(ExecutionBatchResult result)
        => Logger.Log("[Commands]Command '" + CommandName + "' failed", LogLevel.Error);

    /// <summary>Commands that depend on a price or a question check it here, and go on with <see cref="ExecutionValidated"/>.</summary>
    protected virtual void ValidateExecution() => ExecutionValidated();

    protected void ExecutionValidated()
    {
        _isValidated = true;
        Execute();
    }

    /// <summary>Changes the own model.</summary>
    protected abstract void ExecuteCommand();

    protected virtual IEnumerator PlayExecutionEffects()
    {
        yield break;
    }

    /// <summary>Adds what the server needs to know, besides the command's name.</summary>
    protected abstract void AddTransferData(Dictionary<string, object?> data);

    /// <summary>Commands executed here follow this one in the same batch.</summary>
    protected virtual void OnCommandAdded()
    {
    }

    private void AddCommandToBatch()
    {
        BatchManager.LazyBatch.AddBatchAction(new ExecutionBatchEntry { Target = this, Data = _transferData });
        if (Batch == BatchType.Instant)
            BatchManager.LazyBatch.Execute();
    }
}
