/*
 * Runs one construction site in the park: the pin it shows, the panel that opens over it, and its
 * end. UpdateSimulation refreshes the pin and asks for the panel once; a tap on the finish pin
 * arrives in CommitPinAction, which hides the panel and hands the site to the construction
 * manager. CancelOrAbortConstruction either asks the player first or executes the cancel command
 * straight away. Dispose sets IsGone, which delayed work such as popups, effects and purchases
 * reads before it touches the site.
 */
using System.Threading;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Tutorial;
using Tuppets.Ui;
using Tuppets.View;
using Tuppets.Villagers;

namespace Tuppets.Buildings;

/// <summary>A construction site. It goes when its building stands, so it has no removal of its own.</summary>
public partial class ConstructionDataProvider
    : WorkingPlace<VOConstructionPlan, VOConstruction>, IPinActionHandler, ISimulationListener, IEntityClickedModule, IDisposable
{
    /// <summary>
    /// The constructor adds one and the first Dispose takes it away, both through Interlocked so
    /// that updates from different threads aren't lost.
    /// </summary>
    public static int InstanceCount;

    private const string FinishSound = "haemmern_sound";

    private readonly JobPins _pins;
    /// <summary>
    /// Set at the first simulation update and not reset, so that path requests the panel once per
    /// site. ShowIngameInfo ignores it.
    /// </summary>
    private bool _hasPanel;

    public ConstructionDataProvider(GameEntity owner, VOConstructionPlan template, VOConstruction data)
        : base(owner, template, data, GameEntityTypeDrask.CONSTRUCTIONS)
    {
        CreateAction = "createConstruction";
        UpdateAction = "updateConstruction";
        _pins = new JobPins(this, JobPins.FinishPin("finish_construction")) { HasFinishBubble = true };
        Interlocked.Increment(ref InstanceCount);
    }

    /// <summary>It was finished or taken down.</summary>
    public bool IsGone { get; private set; }

    public virtual bool AvoidContextMenuWhenHandled => true;

    public virtual Type? ContextMenu => null;

    private static IMessageBus Bus => ServiceLocator.Get<IMessageBus>();

    private static IConstructionManager Constructions => ServiceLocator.Get<IConstructionManager>();

    public override void CommitEntityCreation()
    {
        base.CommitEntityCreation();
        ShowIngameInfo();
        PlayEffect(DustEffect);
    }

    public virtual bool EntityClicked(bool ownPark)
    {
        if (ownPark)
            ShowIngameInfo();
        return ownPark;
    }

    public virtual void AdvanceSimulation(ParkState state)
    {
    }

    public virtual void UpdateSimulation()
    {
        // Comes before the early return, so the pin keeps following the state after the panel has
        // been requested.
        ShowPins();
        if (_hasPanel)
            return;
        // The panel comes up by itself once the basket holds all materials.
        _hasPanel = true;
        Bus.Publish(new ShowIngameInfoMessage(this, typeof(ConstructionIngameInfo), Owner, false, null));
    }

    public virtual void CommitPinAction(PinConfig pinConfig)
    {
        if (!_pins.Tapped(pinConfig))
            return;
        PlaySound(FinishSound);
        // The panel goes first, because ConstructionFinished normally removes the entity it
        // belongs to.
        Bus.Publish(new HideIngameInfoMessage(this, typeof(ConstructionIngameInfo), Owner, true));
        Constructions.ConstructionFinished(this);
    }

    public void ShowIngameInfo() => Bus.Publish(new ShowIngameInfoMessage(this, typeof(ConstructionIngameInfo), Owner, true, null));

    /// <summary>Every game tick does it; a command does it so that the player needn't wait for one.</summary>
    public void ShowPins() => _pins.Show(Data.IsReady ? JobState.Finished
        : Data.CompletionTime == null ? JobPins.StateOf(null, Data.IsDelivered, IsWorkerWalking)
        : JobState.Running);

    public void CancelOrAbortConstruction(bool showConfirmation)
    {
        // The popup's button calls this method again later, when the site may already be disposed.
        if (IsGone)
            return;
        if (!showConfirmation)
        {
            new CancelConstructionCommand(this).Execute();
            return;
        }
        // What gets done behind the question stays.
        var wasReady = Data.IsReady;
        // If work was still running when the question came up and ends before the player presses
        // OK, wasReady is false and IsReady true, so the button does nothing. A site that was
        // ready from the start is still cancelled.
        NotificationButton[] buttons = [new(Loca.Get("alert_button_ok"), _ =>
        {
            if (wasReady || !Data.IsReady)
                CancelOrAbortConstruction(false);
        })];
        Bus.Publish<ShowPopupMessage>(new ShowTextMessage(this, Loca.Get("popup_cancel_construction_content"), Loca.Get("popup_cancel_construction_title"), NotificationIcons.TRASH, buttons));
    }

    public virtual void Dispose()
    {
        // A second Dispose finds IsGone set and leaves the count alone.
        if (!IsGone)
            Interlocked.Decrement(ref InstanceCount);
        IsGone = true;
        GC.SuppressFinalize(this);
    }
}
