/*
 * Opens a general pocket when an effect starts and locks one when it ends, through inventory
 * commands.
 */
using Tuppets.Items;

namespace Tuppets.Villagers;

/// <summary>One more open pocket, whatever the effect's value.</summary>
public class UnlockSlotEffectHandler : IEffectHandler
{
    // The record knows which pockets are open.
    public void InitializeEffect(IEmployee employee, IEmployeeEffect effect)
    {
    }

    public void ActivateEffect(IEmployee employee, IEmployeeEffect effect)
    {
        // The first locked pocket opens here and the last open one is locked in DeactivateEffect;
        // with no such pocket, or no inventory, nothing happens.
        if (employee.Inventory?.Slots.FirstOrDefault(slot => slot.Locked && slot.IsGeneral()) is { } pocket)
            new UnlockInventorySlot(pocket, employee.Inventory).Execute();
    }

    public void DeactivateEffect(IEmployee employee, IEmployeeEffect effect)
    {
        if (employee.Inventory?.Slots.LastOrDefault(slot => !slot.Locked && slot.IsGeneral()) is { } pocket)
            new LockInventorySlotCommand(pocket, employee.Inventory).Execute();
    }
}
