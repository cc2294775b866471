using Tuppets.Core;

namespace Tuppets.Villagers;

/// <summary>A villager's module that has a say in where the villager may be sent.</summary>
public interface IEmployeeAssignmentValidator
{
    HasJobResultType MayAssignTo(IWorkerAssignmentModule workingPlace);

    void VisualizeCause(HasJobResultType cause, IMessageBus messageBus);
}
