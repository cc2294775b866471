/*
 * Switches the altar's window between bowl, wishes and upgrade, and passes the player's taps on to
 * the sacrifice manager and the building's module. Buttons, RefreshWork and ShowUpgrade all change
 * the view through Show, which stores _state, toggles the scene objects and opens or closes the
 * warehouse by message. When the warehouse reports that it has closed, OnWarehouseClosed uses
 * _state to decide whether the window closes too. The work concerns the first sacrifice slot, so
 * the altar must have one.
 */
using Engine;
using Tuppets.Buildings;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.View;
using Tuppets.Workshops;

namespace Tuppets.Faith;

/// <summary>The altar: its bowl, the wishes, and its stages. The basket is open exactly while the bowl is shown.</summary>
public partial class SacrificeWindow : BuildingWindow<SacrificeWindowAction>
{
    /// <summary>Holds the bowl and the wishes.</summary>
    public SceneObject Views = null!;

    public SceneObject BackButton = null!;
    public SacrificeSelectionView SacrificeSelectionView = null!;
    public SacrificeFillbar Fillbar = null!;
    public SceneObject DropSlot = null!;
    public SceneObject LockedDropSlot = null!;

    private SacrificeWindowState _state;

    protected override SceneObject WorkView => Views;

    /// <summary>
    /// A started sacrifice overrides the action's wish for the upgrade view.
    /// </summary>
    protected override bool OpensAtUpgrade => _windowAction!.WindowState == SacrificeWindowState.Upgrade && !Slot.Started;

    /// <summary>
    /// Looks through the whole list, unlike Slot: a single completion time in it is enough to lock
    /// the upgrade.
    /// </summary>
    protected override UpgradeView.LockedReason LockedReason =>
        Building.Data.sacrifice_slots!.Exists(slot => slot.CompletionTime != null) ? UpgradeView.LockedReason.Production : UpgradeView.LockedReason.None;

    private static ISacrificeManager Manager => ServiceLocator.Get<ISacrificeManager>();

    /// <summary>
    /// Throws on a missing or empty list, the case that SacrificeWindowAction.HasSlot tests for.
    /// </summary>
    private VOSacrificeSlot Slot => Building.Data.sacrifice_slots![0];

    public override void OnCloseClicked()
    {
        base.OnCloseClicked();
        _bus.Publish(new CloseWarehouseMessage(this));
    }

    public void OnBackClicked() => OnToggleSelectionWindow();

    public void OnToggleSelectionWindow() => Show(_state == SacrificeWindowState.Selection ? SacrificeWindowState.Fillbar : SacrificeWindowState.Selection);

    public void OnShowSelectionWindow() => Show(SacrificeWindowState.Selection);

    /// <summary>
    /// The card is found upwards from the tapped control, and it supplies both the wish and the
    /// quantity. The window closes whether or not a sacrifice was started.
    /// </summary>
    public void OnStartSacrifice(SceneObject control)
    {
        // While it closes, a second tap must not ask for a second time.
        if (IsOpen && control.GetAbove<SacrificeViewModel>() is { Sacrifice: { } sacrifice } card && card.EnoughSacrificeEnergy())
            Manager.StartSacrifice(Slot, sacrifice, card.Quantity, Building.Owner);
        CloseTowardsBuilding();
    }

    public void OnCollectSacrifice()
    {
        // An unfinished slot leaves the window as it is. A finished one is collected before the
        // window closes.
        if (!Slot.IsFinished())
            return;
        Building.Owner.GetModule<SacrificeEntityModule>()!.Collect(Slot.Id);
        OnCloseClicked();
        _bus.Publish(new FocusMessage(Building.Owner.Spatial.CenterCell, this, true));
    }

    public void OnCancelSacrifice() => Manager.CancelSacrifice(Slot, Building.Owner, true);

    public void OnAccelerateSacrifice() => Manager.AccerlerateSacrifice(Slot, Building.Owner);

    protected override void Init()
    {
        base.Init();
        _state = SacrificeWindowState.Fillbar;
        AddSubscribtionForCleanup(_bus.Subscribe<WarehouseClosedMessage>(_ => OnWarehouseClosed()));
    }

    // The back key and a loading screen take the window away without a click.
    protected override void DeInit()
    {
        base.DeInit();
        _bus.Publish(new CloseWarehouseMessage(this));
    }

    protected override void Update()
    {
        if (_windowAction is null)
            return;
        // The slot is asked anew at each update, so the two drop targets change places without a
        // message when a sacrifice starts or ends. Exactly one of them is active.
        DropSlot.SetActive(!Slot.Started);
        LockedDropSlot.SetActive(Slot.Started);
    }

    /// <summary>
    /// Leads back to the bowl from whichever view was shown.
    /// </summary>
    protected override void RefreshWork() => Show(SacrificeWindowState.Fillbar);

    protected override void ShowUpgrade()
    {
        base.ShowUpgrade();
        Show(SacrificeWindowState.Upgrade);
    }

    private void Show(SacrificeWindowState state)
    {
        // First, so that the closing basket doesn't take the window with it.
        _state = state;
        Fillbar.Object.SetActive(state == SacrificeWindowState.Fillbar);
        SacrificeSelectionView.Object.SetActive(state == SacrificeWindowState.Selection);
        BackButton.SetActive(state == SacrificeWindowState.Selection);
        if (state == SacrificeWindowState.Fillbar)
        {
            // The bowl is filled from the current data each time it is shown. The return below
            // keeps the closing message at the end from shutting the basket that has just been
            // opened.
            Fillbar.Initialize(Building.Data);
            _bus.Publish(new WarehouseOpenMessage(this));
            return;
        }
        if (state == SacrificeWindowState.Selection)
            SacrificeSelectionView.Refresh(Building, Slot);
        _bus.Publish(new CloseWarehouseMessage(this));
    }

    private void OnWarehouseClosed()
    {
        // After a change to another view, _state is no longer Fillbar, so the window stays. With
        // the bowl shown, the basket was closed by itself and the window goes along.
        // OnCloseClicked asks the warehouse to close as well, and IsOpen keeps the answer to that
        // from closing the window a second time.
        if (_state == SacrificeWindowState.Fillbar && IsOpen)
            OnCloseClicked();
    }
}
