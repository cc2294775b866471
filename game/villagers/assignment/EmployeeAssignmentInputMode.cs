using Tuppets.Agents;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.View;

namespace Tuppets.Villagers;

/// <summary>A villager is selected and waits to be told where to go.</summary>
public partial class EmployeeAssignmentInputMode : IEmployeeAssignmentInputMode, IPinClickHandler
{
    private const int MaxSearch = 20;

    private readonly IInputManager _input;
    private readonly IMessageBus _bus;
    private readonly AgentModule? _agent;
    private readonly EmployeeBehaviour? _behaviour;

    public EmployeeAssignmentInputMode(EmployeeDataProvider employee, IInputManager input, IMessageBus bus)
    {
        SelectedEmployee = employee;
        _input = input;
        _bus = bus;
        employee.SelectedOption = null;
        _agent = employee.Owner.GetModule<AgentModule>();
        _behaviour = _agent?.GetBehaviour<EmployeeBehaviour>();
        _behaviour?.Selected = true;
        _behaviour?.CancelOrders();
        _agent?.CancelCurrentJob();
        employee.Owner.GetModule<PinModule>()?.HideAllPins();
    }

    public EmployeeDataProvider SelectedEmployee { get; }

    public virtual bool ShouldScrollAtBorder => false;

    public virtual void Start() => PinUIRenderManager.Instance?.AddPinClickValidator(this);

    public virtual void Commit() => Cancel();

    /// <summary>The seeds over a field stay until he is let go: one of them may be in the player's hand.</summary>
    public virtual void Cancel()
    {
        PinUIRenderManager.Instance?.RemovePinClickValidator(this);
        HideMenus();
    }

    /// <summary>The villager waits no longer. Where he was sent he still goes.</summary>
    public void LetGo()
    {
        _behaviour?.Selected = false;
        _bus.Publish(new HideContextMenuMessage(this, null));
    }

    /// <summary>The villager goes there.</summary>
    public virtual void OnClicked(Cell cell)
    {
        HideMenus();
        var paths = ServiceLocator.Get<IInstanceManager>().Own.PathNetwork;
        // A tap on a cliff means the ground behind it, where he would vanish.
        if (paths.IsCellHidden(cell))
            cell = FreeGround.Find(new Rectangle2D(cell.X, cell.Y, 1, 1, 0, 1), MaxSearch, spot => !paths.IsCellClear(Cell.GetCell(spot.X, spot.Y, 0), PathNetwork.PathGroups.UnassignedDudes)) ?? cell;
        var isGoing = _behaviour?.MoveTo(SelectedEmployee.Owner.Spatial.Cell, cell, PathNetwork.PathGroups.UnassignedDudes, null, null) == true;
        // He may still be glad of a new tool.
        if (isGoing)
            _agent?.CancelCurrentJob();
        SelectedEmployee.Say(isGoing ? VoiceMood.Yes : VoiceMood.No);
    }

    public virtual void OnEntitySelected(GameEntity entity)
    {
        HideMenus();
        var villager = entity.GetModule<EmployeeDataProvider>();
        // Nobody works at a tower. It says itself what opens its land.
        if (villager == null && entity.GetModule<ExtensionBuildingDataProvider>() is not { IsUnlocked: false })
        {
            DetermineAssignment(entity);
            return;
        }
        if (villager != SelectedEmployee)
            SelectedEmployee.Selected = false;
        _input.StandingInputMode = null;
        // Whatever mode is next decides what the tap means.
        _input.InjectEntitySelected(entity);
    }

    public virtual void OnEntityHeldDown(GameEntity entity)
    {
        entity.GetModule<EmployeeDataProvider>()?.EntityClicked(true);
    }

    public bool HandlesPinClick(PinConfig pin) => pin.IconName is VOEmployee.ICON_WORKER_MISSING or VOEmployee.ICON_UPGRADE_WORKER_MISSING;

    public void HandlePinClick(PinConfig pin, GameEntity entity) => OnEntitySelected(entity);

    public virtual void SetCurrentCell(Cell? cell)
    {
    }

    public virtual void SetDown(bool down, Cell cell)
    {
    }

    public virtual bool IsHotZone(Cell cell) => false;

    private void HideMenus()
    {
        _bus.Publish(new HideContextMenuMessage(this, typeof(EmployeeChooseJobMenu)));
        _bus.Publish(new HideContextMenuMessage(this, typeof(ChooseWorkingOptionMenu)));
    }
}
