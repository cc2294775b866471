/*
 * Links an altar in the park to its first sacrifice slot. Each simulation update turns the slot's
 * state into a pin, a glow and an info panel. A finished sacrifice is collected by its pin or
 * through Collect, and both ways end in CommitPinAction, which runs CollectSacrificeCommand.
 * Progress is not copied here: the slot's Started and CompletionTime decide it.
 */
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.Progress;
using Tuppets.Tutorial;
using Tuppets.View;
using Tuppets.Villagers;

namespace Tuppets.Faith;

/// <summary>An altar in the park: a tap opens its window, and a pin offers what the sky has sent.</summary>
public sealed class SacrificeEntityModule : IGameEntityModule, IPinActionHandler, ISimulationListener, IEntityClickedModule, IDisposable
{
    public const string FinishPinType = "finish_sacrifice";

    private readonly IMessageBus _messageBus;
    private readonly BuildingDataProvider _building;
    private readonly JobPins _pins;
    private readonly RewardSparkle _glow;
    /// <summary>
    /// True until the first update after placing, so that a sacrifice already running when the
    /// altar appears gets its panel once.
    /// </summary>
    private bool _isPanelToBeShown = true;

    public SacrificeEntityModule(IMessageBus messageBus, GameEntity entity)
    {
        (_messageBus, Owner, _building) = (messageBus, entity, entity.GetModule<BuildingDataProvider>()!);
        // Stays null for a building without slots, and updates and taps then do nothing.
        SacrificeSlot = _building.Data.sacrifice_slots?.FirstOrDefault();
        _pins = new JobPins(this, JobPins.FinishPin(FinishPinType, overWorker: false));
        _glow = new RewardSparkle(entity, "FaithEffect");
    }

    public GameEntity Owner { get; set; }

    public ISacrificeSlot? SacrificeSlot { get; private set; }

    public bool AvoidContextMenuWhenHandled => true;

    public Type? ContextMenu => null;

    public void AdvanceSimulation(ParkState state)
    {
    }

    public void UpdateSimulation()
    {
        // Returning here also keeps the flag for the first panel set until the altar stands.
        if (Owner.CurrentState == GameEntityState.Placing || SacrificeSlot is not { } slot)
            return;
        _pins.Show(JobPins.StateOf(slot.CompletionTime, false, false));
        _glow.ShowWhile(slot.IsRunning());
        if (slot.IsFinished())
            _messageBus.Publish(new HideIngameInfoMessage(this, typeof(SacrificeIngameInfo), Owner, true));
        if (_isPanelToBeShown)
            ShowPanel();
        _isPanelToBeShown = false;
    }

    public bool EntityClicked(bool ownPark)
    {
        if (!ownPark || SacrificeSlot is null)
            return false;
        ShowPanel();
        _messageBus.Publish(new WarehouseOpenMessage(this));
        new SacrificeWindowAction(_building).Open(this);
        return true;
    }

    public void CommitPinAction(PinConfig pinConfig)
    {
        // The command looks its reward up by SacrificeId, which collecting clears, so a second tap
        // on the pin has to end here.
        if (pinConfig.PinType != FinishPinType || SacrificeSlot is not { SacrificeId: not null } slot || !slot.IsFinished())
            return;
        HidePins();
        new CollectSacrificeCommand(slot, Owner).Execute();
    }

    /// <summary>Collects a slot whose sacrifice is finished.</summary>
    public void Collect(MongoId slotId)
    {
        if (_building.Data.sacrifice_slots?.Find(slot => slot.Id == slotId) is not { } slot || !slot.IsFinished())
            return;
        // CommitPinAction works on SacrificeSlot, so the slot that was found has to be put there
        // first.
        SacrificeSlot = slot;
        CommitPinAction(_pins.Finish);
    }

    public void HidePins() => _pins.Show(JobState.Idle);

    public Cell GetPinCell() => Owner.Spatial.Cell;

    public void Dispose() => _glow.Dispose();

    private void ShowPanel()
    {
        // Both callers have checked that there is a slot. A finished sacrifice gets no panel, as
        // it no longer counts as running.
        if (SacrificeSlot!.IsRunning())
            _messageBus.Publish(new ShowIngameInfoMessage(this, typeof(SacrificeIngameInfo), Owner, true, null));
    }
}

/// <summary>Marks a slot as part of its altar.</summary>
public class SacrificeSlotModule(ISacrificeSlot slot) : IGameEntityModule
{
    public GameEntity Owner { get; set; } = null!;

    public ISacrificeSlot Slot { get; } = slot;
}
