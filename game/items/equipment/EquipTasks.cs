/*
 * Follows a task to equip villagers with a certain product: EquipProgress counts who has it now,
 * and EquipTrigger fires when a piece of it is equipped.
 */
using Tuppets.Core;
using Tuppets.Progress;
using Tuppets.Villagers;

namespace Tuppets.Items;

/// <summary>Counts the villagers who carry a product, however worn.</summary>
public class EquipProgress(string productId) : ITaskProgress
{
    private readonly IEmployeeManager _employees = ServiceLocator.Get<IEmployeeManager>();

    /// <summary>
    /// A villager with two such pieces counts once, and the number falls again when the product is
    /// no longer carried.
    /// </summary>
    public virtual float CalcProgress() => _employees.GetEmployees().Count(villager => villager.GetEquipment().Any(piece => piece.EquipmentId == productId));

    public virtual float CalcStartCount() => 0;
}

public class EquipTrigger : BaseTaskTrigger
{
    public EquipTrigger(IMessageBus bus, string productId)
    {
        AddSubscription(bus.Subscribe<EquipmentEquippedMessage>(message =>
        {
            if (message.Equipment.EquipmentId == productId)
                Trigger();
        }));
    }
}
