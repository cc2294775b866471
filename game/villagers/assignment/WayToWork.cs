using System.Numerics;
using Tuppets.Agents;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.View;

namespace Tuppets.Villagers;

/// <summary>A villager's walk to a job or a home, from the order until it arrives or gives up.</summary>
public sealed class WayToWork(EmployeeDataProvider employee, IWorkerAssignmentModule job, IMessageBus bus)
{
    private const int PinLift = 60;

    private static readonly Vector3 _highlightSize = new(1, 0.8f, 1);

    private MessageSubscriptionToken? _homecoming;
    private MessageSubscriptionToken? _leaving;

    /// <returns>False when no way leads there.</returns>
    public bool SetOff()
    {
        var start = employee.Owner.Spatial.Cell;
        bus.Publish(new EffectMessage(this, new ParticleVisualEffect(job.Owner.Spatial.OccupiedCells.MiddleAt(0), _highlightSize, "ObjectHighlightEffect", null)));
        var agent = employee.Owner.GetModule<AgentModule>();
        if (job.GetWorkingCell(start) is not { } target
            || agent?.GetBehaviour<EmployeeBehaviour>()?.MoveTo(start, target, job.AllowedPathGroups, OnTargetReached, OnTargetNotReached) != true)
            return false;
        // It may still be shrugging at the last order.
        agent.CancelCurrentJob();
        employee.WalksTo = job;
        job.RegisterWalkingWorker(employee);
        // The server knows of no walks: whoever is still on the way when the player leaves would stand idle until the next visit.
        _leaving = bus.Subscribe<PlayerLeavesMessage>(_ => OnTargetReached());
        employee.Selected = false;
        foreach (var icon in job.GetIcons(employee))
        {
            ShowPin(employee.Owner, icon);
            ShowPin(job.Owner, icon);
        }
        // The place stops asking for somebody at once: another tap there would call the next one.
        foreach (var asking in job.Owner.GetModules<ISimulationListener>().ToArray())
            asking.UpdateSimulation();
        bus.Publish(new EmployeeGoesToWorkMessage(employee));
        return true;
    }

    private static void ShowPin(GameEntity entity, string icon) => entity.GetModule<PinModule>()?.ShowPin(
        new PinConfig(icon, PinBaseType.Bubble, float.PositiveInfinity)
        {
            ShowOffSceen = true,
            RemoveOnClick = false,
            OffsetY = PinLift,
            StandsForEntity = true,
            // Whoever walks past a green tick leaves it to the player's hand.
            GivesWay = entity.HasModule<EmployeeDataProvider>(),
        });

    private void OnTargetReached()
    {
        if (!employee.WalkingToAssignment)
            return;
        End();
        Arrive();
    }

    private void Arrive()
    {
        _homecoming?.Dispose();
        _leaving?.Dispose();
        if (job.Owner != null && employee.Owner != null)
            job.Assign(employee);
        if (!employee.IsAssigned)
            employee.SelectedOption = null;
    }

    private void OnTargetNotReached()
    {
        if (!employee.WalkingToAssignment)
            return;
        End();
        bus.Publish(new CanceledEmployeeGoesToWorkMessage(employee));
        if (ServiceLocator.Get<IInstanceManager>().IsOwn)
            return;
        // All walks end when the player goes to a neighbour. At home again, this one goes on.
        _homecoming = bus.Subscribe<ParkSwitchedMessage>(OnParkSwitched);
        _leaving = bus.Subscribe<PlayerLeavesMessage>(_ => Arrive());
    }

    private void OnParkSwitched(ParkSwitchedMessage message)
    {
        if (!message.IsOwn)
            return;
        _homecoming?.Dispose();
        _leaving?.Dispose();
        if (job.Owner != null && employee is { Owner: not null, IsAssigned: false, WalkingToAssignment: false })
            SetOff();
    }

    // Either of the two may have left the park meanwhile.
    private void End()
    {
        _leaving?.Dispose();
        employee.WalksTo = null;
        employee.Owner?.GetModule<PinModule>()?.HideAllPins();
        job.DeRegisterWalkingWorker(employee);
        job.Owner?.GetModule<PinModule>()?.HideAllPins();
    }
}
