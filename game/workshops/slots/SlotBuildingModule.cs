using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Tutorial;
using Tuppets.View;
using Tuppets.Villagers;

namespace Tuppets.Workshops;

/// <summary>Stands for a building with slots: its pins, its panel, and what a tap on it opens.</summary>
public abstract class SlotBuildingModule<TSlot> : IGameEntityModule, IPinActionHandler, ISimulationListener, IEntityClickedModule
    where TSlot : class, IWorkSlot
{
    private const string CollectSound = "haemmern_sound";

    private readonly JobPins _pins;
    private bool _initIngameInfo = true;

    /// <param name="finishPin">One of its own, which is also told at the edge of the screen; none: the common one.</param>
    protected SlotBuildingModule(GameEntity owner, Func<VOBuilding, IReadOnlyList<TSlot>?> slots, string? finishPin)
    {
        Owner = owner;
        Building = owner.GetModule<BuildingDataProvider>()!;
        Slots = slots(Building.Data) ?? [];
        _pins = new JobPins(this, finishPin == null ? null : JobPins.FinishPin(finishPin, overWorker: false)) { HasFinishBubble = finishPin != null };
    }

    public virtual GameEntity Owner { get; set; }

    public virtual bool AvoidContextMenuWhenHandled => true;

    public virtual Type? ContextMenu => null;

    protected static IMessageBus MessageBus => ServiceLocator.Get<IMessageBus>();

    protected BuildingDataProvider Building { get; }

    protected IReadOnlyList<TSlot> Slots { get; }

    /// <summary>The class of the panel over the building.</summary>
    protected abstract Type Panel { get; }

    /// <summary>The one that the pins tell of.</summary>
    protected abstract TSlot? PinnedSlot { get; }

    /// <summary>Windows and panels work on the first slot.</summary>
    protected bool IsBusy => Slots is [var first, ..] && first.IsActive();

    protected bool IsPanelVisible => IngameInfoManager.Instance?.IsIngameInfoVisible(Panel, Owner) == true;

    public virtual void AdvanceSimulation(ParkState state)
    {
    }

    public virtual void UpdateSimulation()
    {
        if (Owner.CurrentState == GameEntityState.Placing)
            return;
        var isWorkerWalking = Owner.GetModules<SlotModule<TSlot>>().Any(place => place.IsWorkerWalking);
        _pins.Show(PinnedSlot is { } slot ? JobPins.StateOf(slot.CompletionTime, slot.Started, isWorkerWalking) : JobState.Idle);
        if (_initIngameInfo && IsBusy)
            ShowPanel(false);
        _initIngameInfo = false;
    }

    public virtual void CommitPinAction(PinConfig pinConfig)
    {
        if (_pins.Tapped(pinConfig) && PinnedSlot is { } slot)
            CollectIfFinished(slot);
    }

    public virtual bool EntityClicked(bool ownPark)
    {
        if (!ownPark)
            return false;
        if (PinnedSlot?.IsFinished() == true)
            MessageBus.Publish(new ShowScrollingMessageMessage(this, Loca.Get("work_ready"), Color.White, Owner));
        else
            OnTapped();
        return true;
    }

    public void HidePins() => _pins.Show(JobState.Idle);

    protected abstract void OnTapped();

    /// <returns>None when it can't be collected now, and the player has been told why.</returns>
    protected abstract SlotCommand? MakeCollectCommand(TSlot slot);

    protected void CollectIfFinished(TSlot? slot)
    {
        if (slot?.IsFinished() != true || MakeCollectCommand(slot) is not { } command)
            return;
        Owner.GetModule<SoundModule>()?.PlaySound(CollectSound);
        HidePins();
        command.Execute();
    }

    protected void ShowPanel(bool makeVisible) => MessageBus.Publish(new ShowIngameInfoMessage(this, Panel, Owner, makeVisible, null));

    protected void RemovePanel() => MessageBus.Publish(new HideIngameInfoMessage(this, Panel, Owner, true));
}
