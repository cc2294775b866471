using Tuppets.Agents;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.View;

namespace Tuppets.Villagers;

/// <summary>A villager is selected and waits to be told where to go.</summary>
public class EmployeeAssignmentInputMode : IEmployeeAssignmentInputMode
{
    private readonly IInputManager _input;
    private readonly IMessageBus _bus;
    private readonly AgentModule? _agent;
    private readonly EmployeeBehaviour? _behaviour;
    private readonly MessageSubscriptionToken _token;
    private bool _running = true;

    public EmployeeAssignmentInputMode(EmployeeDataProvider employee, IInputManager input, IMessageBus bus)
    {
        SelectedEmployee = employee;
        _input = input;
        _bus = bus;
        employee.SelectedOption = null;
        _agent = employee.Owner.GetModule<AgentModule>();
        _behaviour = _agent?.GetBehaviour<EmployeeBehaviour>();
        _behaviour?.Selected = true;
        _agent?.CancelCurrentJob();
        employee.Owner.GetModule<PinModule>()?.HideAllPins();
        _token = bus.Subscribe<EmployeeDeselectedMessage>(_ => Cancel());
    }

    public EmployeeDataProvider SelectedEmployee { get; }

    public virtual bool ShouldScrollAtBorder => false;

    public virtual void Start()
    {
        if (SelectedEmployee.Selected)
        {
            _behaviour?.Selected = true;
        }
    }

    public virtual void Commit()
    {
        Stop();
        _agent?.CancelCurrentJob();
    }

    public virtual void Cancel()
    {
        if (!_running)
        {
            return;
        }
        Stop();
        if (_input.GetCurrentInputMode() == this)
        {
            _input.StopInputMode(InputModeStop.Cancel);
        }
        if (_agent?.CurrentJobIsOfType<WaitForPlayerInputJob>() == true)
        {
            _agent.CancelCurrentJob();
        }
        _bus.Publish(new HideContextMenuMessage(this, null));
    }

    /// <summary>The villager goes there.</summary>
    public virtual void OnClicked(Cell cell)
    {
        var isGoing = _behaviour?.MoveTo(SelectedEmployee.Owner.Spatial.Cell, cell, PathNetwork.PathGroups.UnassignedDudes, null, null) == true;
        SelectedEmployee.Say(isGoing ? VoiceMood.Yes : VoiceMood.No);
    }

    public virtual void OnEntitySelected(GameEntity entity)
    {
        if (entity.GetModule<EmployeeDataProvider>() is not { } villager)
        {
            return;
        }
        if (villager != SelectedEmployee)
        {
            SelectedEmployee.Selected = false;
        }
        Cancel();
        // Whatever mode is next decides what the tap means.
        _input.InjectEntitySelected(entity);
    }

    public virtual void OnEntityHeldDown(GameEntity entity)
    {
        if (entity.GetModule<EmployeeDataProvider>() is { } villager)
        {
            Cancel();
            villager.EntityClicked(true);
        }
    }

    public virtual void SetCurrentCell(Cell? cell)
    {
    }

    public virtual void SetDown(bool down, Cell cell)
    {
    }

    public virtual bool IsHotZone(Cell cell) => false;

    private void Stop()
    {
        _running = false;
        _token.Dispose();
        _behaviour?.Selected = false;
    }
}
