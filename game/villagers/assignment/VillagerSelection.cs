/*
 * Keeps the input manager's standing mode in step with the selected villager. Messages about
 * selection, lost work and shutdown all lead to TakeOrdersFor, which lets go of the old mode
 * before it sets a new one, or none when the villager is missing or has work.
 */
using Tuppets.Core;

namespace Tuppets.Villagers;

/// <summary>While the selected villager has no work, the player's taps are for him whenever they are for nothing else.</summary>
public sealed class VillagerSelection
{
    private readonly IInputManager _input;
    private readonly IMessageBus _bus;
    private EmployeeAssignmentInputMode? _orders;

    public VillagerSelection(IInputManager input, IMessageBus bus)
    {
        (_input, _bus) = (input, bus);
        _ = bus.Subscribe<EmployeeSelectedMessage>(message => TakeOrdersFor(message.Employee));
        _ = bus.Subscribe<EmployeeDeselectedMessage>(_ => TakeOrdersFor(null));
        _ = bus.Subscribe<UnassignEmployeeMessage>(OnUnassigned);
        _ = bus.Subscribe<DeInitializeApplicationMessage>(_ => TakeOrdersFor(null));
    }

    private void OnUnassigned(UnassignEmployeeMessage message)
    {
        // The selected villager has just become free, so it takes orders without being selected
        // again; others are ignored.
        if (EmployeeDataProvider.CurrentSelected is { } villager && villager.Employee == message.Employee)
            TakeOrdersFor(villager);
    }

    private void TakeOrdersFor(EmployeeDataProvider? villager)
    {
        _orders?.LetGo();
        _orders = villager is { IsAssigned: false } ? new EmployeeAssignmentInputMode(villager, _input, _bus) : null;
        _input.StandingInputMode = _orders;
    }
}
