using Tuppets.App;
using Tuppets.Core;

namespace Tuppets.Animals;

/// <summary>The module of an enclosure that knows its animals.</summary>
public interface IEnclosureContainer
{
    /// <summary>Those of all its animals, one animal after the other.</summary>
    IEnumerable<T> GetContainedModules<T>()
        where T : class;
}

/// <summary>The module of an enclosure's animal that gives wool, milk or eggs.</summary>
public interface IAnimalCollectModule : IGameEntityModule
{
    bool IsWorkerWalking { get; }

    /// <summary>None while nobody collects.</summary>
    EpochTime? CompletionTime { get; }

    /// <summary>Its enclosure is in the player's hand.</summary>
    bool isBeingMovedInEnclosure { get; set; }
}
