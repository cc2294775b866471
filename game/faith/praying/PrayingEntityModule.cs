/*
 * Keeps the pin, the glow and the info panel of a building in step with its praying slot.
 * UpdateSimulation derives a job state from the slot's completion time at each call and sets all
 * three by it. A tap on the finish pin reaches CommitPinAction, which checks the time and the
 * warehouse space before it executes FinishPrayingCommand. Panel and commands work on the same
 * slot, so a prayer that was cancelled there is noticed here at the next update.
 */
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.Progress;
using Tuppets.Tutorial;
using Tuppets.View;
using Tuppets.Villagers;

namespace Tuppets.Faith;

/// <summary>Shows how a building's prayer stands, and takes the shards when it is answered.</summary>
public sealed class PrayingEntityModule : IGameEntityModule, IPinActionHandler, ISimulationListener, IDisposable
{
    public const string FinishPinType = "finish_praying";

    private const string FinishSound = "haemmern_sound";

    private readonly IMessageBus _messageBus;
    private readonly IProductManager _productManager;
    private readonly VOPrayingSlot _slot;
    private readonly JobPins _pins;
    private readonly RewardSparkle _glow;
    /// <summary>
    /// Remembers that the panel was asked for, so a running prayer publishes the message once and
    /// not at every update.
    /// </summary>
    private bool _isPanelShown;

    public PrayingEntityModule(IMessageBus messageBus, GameEntity entity, IProductManager productManager)
    {
        (_messageBus, Owner, _productManager) = (messageBus, entity, productManager);
        // The building must have a data provider with a praying slot; neither is checked here.
        _slot = entity.GetModule<BuildingDataProvider>()!.Data.PrayingSlot!;
        _pins = new JobPins(this, JobPins.FinishPin(FinishPinType, 0));
        _glow = new RewardSparkle(entity, "FaithEffect");
    }

    public GameEntity Owner { get; set; }

    /// <summary>
    /// Also true while the slot is started without a completion time, and after the time has run
    /// out until a command resets the slot.
    /// </summary>
    public bool IsPraying => _slot.Started || _slot.CompletionTime != null;

    public void AdvanceSimulation(ParkState state)
    {
    }

    public void UpdateSimulation()
    {
        // A building that is still being placed gets no pin, glow or panel.
        if (Owner.CurrentState == GameEntityState.Placing)
            return;
        var state = JobPins.StateOf(_slot.CompletionTime, false, false);
        _pins.Show(state);
        _glow.ShowWhile(state == JobState.Running);
        if (state == JobState.Running && !_isPanelShown)
        {
            _isPanelShown = true;
            _messageBus.Publish(new ShowIngameInfoMessage(this, typeof(PrayingIngameInfo), Owner, true, null));
        }
        else if (state == JobState.Idle)
        {
            _isPanelShown = false;
            // The panel stays until it is removed, also when the last one has simply walked away.
            if (!IsPraying && IngameInfoManager.Instance?.IsIngameInfoVisible(typeof(PrayingIngameInfo), Owner) == true)
                _messageBus.Publish(new HideIngameInfoMessage(this, typeof(PrayingIngameInfo), Owner, true));
        }
    }

    public void CommitPinAction(PinConfig pinConfig)
    {
        // Without a completion time the seconds are null, which also differs from 0, so a tap
        // counts only when a time is set and has run down.
        if (!_pins.Tapped(pinConfig) || _slot.CompletionTime?.GetRemainingSeconds() != 0)
            return;
        // When there is no room the slot stays as it is, so the finished prayer can be collected
        // later.
        if (!_productManager.CheckWarehouseSpace(ProductUtils.Counts([(ProductManager.PRODUCT_PREMIUM_SHARD, FinishPrayingCommand.Shards)])))
            return;
        Owner.GetModule<SoundModule>()?.PlaySound(FinishSound);
        _isPanelShown = false;
        new FinishPrayingCommand(_slot, Owner).Execute();
    }

    public void Dispose() => _glow.Dispose();
}
