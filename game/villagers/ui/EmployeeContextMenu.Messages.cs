/*
 * Ties the card to the message bus: selection, work, clothing, experience and window news each
 * lead to a handler here, which calls the other half of the class to redraw, open or close. Being
 * selected and being seen are two things: a villager may be held in _selectedEmployee while the
 * card stays hidden. Handlers compare the message's villager with the selected one and ignore the
 * rest. The subscriptions last until OnDestroyed.
 */
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Progress;
using Tuppets.Ui;
using Tuppets.View;

namespace Tuppets.Villagers;

// What opens, changes and closes the card.
public partial class EmployeeContextMenu
{
    private readonly List<MessageSubscriptionToken> _lasting = [];
    private bool _warehouseIsOpen;

    protected override void registerServices()
    {
        base.registerServices();
        // They outlast the card's being hidden, which it is most of the time.
        _lasting.AddRange(
        [
            _bus.Subscribe<EmployeeSelectedMessage>(OnSelected),
            _bus.Subscribe<EmployeeDeselectedMessage>(_ => OnDeselected()),
            _bus.Subscribe<UnassignEmployeeMessage>(OnUnassigned),
            _bus.Subscribe<HideContextMenuMessage>(_ => OnHideMenus()),
            _bus.Subscribe<DeInitializeApplicationMessage>(_ => OnDeselected()),
            _bus.Subscribe<WarehouseOpenedMessage>(_ => OnWarehouseOpened()),
            _bus.Subscribe<WarehouseClosedMessage>(_ => _warehouseIsOpen = false),
            _bus.Subscribe<Navigate>(OnNavigate),
            _bus.Subscribe<ExperienceChangedMessage>(OnExperienceChanged),
            _bus.Subscribe<EquipmentEquippedMessage>(message => OnChanged(message.Employee)),
            _bus.Subscribe<EquipmentUnEquippedMessage>(message => OnChanged(message.Employee)),
            _bus.Subscribe<EmployeeEffectsChangedMessage>(message => OnChanged(message.Employee)),
            _bus.Subscribe<EntityStateChangedMessage>(OnLookChanged),
            _bus.Subscribe<EmployeeSkilledMessage>(message => OnChanged(message.Employee.Employee)),
        ]);
    }

    protected override void OnDestroyed()
    {
        _lasting.ForEach(token => token.Dispose());
        _figure?.Dispose();
        // This is static and would outlive the card.
        EmployeeDataProvider.CurrentSelected = null;
    }

    private void OnSelected(EmployeeSelectedMessage message)
    {
        // Hiding the card forgets the villager, so the same one can be chosen again after a close.
        if (message.Employee == _selectedEmployee)
            return;
        SelectEmployee(message.Employee);
        // Otherwise the villager is only remembered. A card that is already open is shown again,
        // to fill it for the new one.
        if (_warehouseIsOpen || message.OpenContextMenu || Object.ActiveSelf)
            ShowContextMenu();
    }

    private void OnDeselected()
    {
        // Closing forgets the villager first, so deselection news that the closing itself sets off
        // ends here.
        if (_selectedEmployee != null)
            CloseContextMenu(true);
    }

    private void OnUnassigned(UnassignEmployeeMessage message)
    {
        if (message.Employee == _selectedEmployee?.Employee)
            ShowWork();
    }

    /// <summary>Whoever works has no input mode that would let it go.</summary>
    private void OnHideMenus()
    {
        if (_selectedEmployee is not { IsAssigned: true } villager)
            return;
        // Should this already bring the deselection news, the call below finds nobody selected and
        // does nothing.
        villager.Selected = false;
        OnDeselected();
    }

    private void OnWarehouseOpened()
    {
        _warehouseIsOpen = true;
        // Catches up for a villager who was selected without a card.
        if (_selectedEmployee != null && !Object.ActiveSelf)
            ShowContextMenu();
    }

    /// <summary>A window needs the whole screen.</summary>
    private void OnNavigate(Navigate message)
    {
        if (message.Action != NavigateAction.Show)
            return;
        // False also deselects the villager. This runs for each window shown, even when the card
        // is hidden.
        CloseContextMenu(false);
        Input.StopInputMode(InputModeStop.Cancel);
    }

    private void OnExperienceChanged(ExperienceChangedMessage message)
    {
        // Not bound to the card being seen, unlike the handlers below: the level and the bar are
        // kept current while it is hidden.
        if (message.Owner == _selectedEmployee?.Owner)
            UpdateExperienceInfos(message.NewValue);
    }

    /// <summary>Clothing may add levels to skills.</summary>
    private void OnChanged(IEmployee villager)
    {
        if (villager == _selectedEmployee?.Employee && Object.ActiveSelf)
            updateInfo();
    }

    /// <summary>New clothes or a new phase of life.</summary>
    private void OnLookChanged(EntityStateChangedMessage message)
    {
        if (message.Entity == _selectedEmployee?.Owner && Object.ActiveSelf)
            StartRoutine(RebuildFigureLater());
    }
}
