using Tuppets.Core;
using Tuppets.Items;

namespace Tuppets.Villagers;

/// <summary>A working place that chooses its workers by itself.</summary>
public interface IJobProvider
{
    HasJobResultType HasJob(IEnumerable<ActivityType> jobType);

    /// <summary>Shows why a villager was refused.</summary>
    /// <returns>False: whoever asked shows it.</returns>
    bool VisualizeCause(HasJobResultType cause, GameEntity employee, IMessageBus bus);
}
