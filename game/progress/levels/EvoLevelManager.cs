/*
 * Loads the table of epoch levels and finds rows by their level number. InitializeSelf sends the
 * request, and OnLevels stores the answer and marks the manager initialized; until then the table
 * is empty and a lookup gives null.
 */
using Tuppets.Core;

namespace Tuppets.Progress;

/// <summary>Keeps the server's table of what each epoch allows.</summary>
public class EvoLevelManager : InitializableService, IEvoLevelManager
{
    private readonly EvoLevelService _service;
    private List<VOEvoLevel> _levels = [];

    public EvoLevelManager(IMessageBus bus, EvoLevelService service) : base(bus)
    {
        _service = service;
        // Subscribed here rather than in InitializeSelf, so initializing again does not add a
        // second handler.
        service.getEvoLevels.OnComplete += OnLevels;
        service.getEvoLevels.OnError += error => Logger.Log("[EvoLevels]Error during getEvoLevels: " + error.message, LogLevel.Error);
    }

    public override int PriorityNum => 1;

    public override InitPriority Priority => InitPriority.PreInit;

    public virtual VOEvoLevel? GetEvoLevelData(int level) => _levels.Find(row => row.Level == level);

    protected override void InitializeSelf() => _service.GetEvoLevels();

    protected override void DeInitializeSelf()
    {
    }

    private void OnLevels(List<VOEvoLevel>? levels)
    {
        _levels = levels ?? [];
        IsInitializedSelf = true;
    }
}
