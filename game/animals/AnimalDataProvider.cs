using Tuppets.Core;
using Tuppets.Park;

namespace Tuppets.Animals;

/// <summary>An animal, wild or in an enclosure. The player never places or removes one by hand.</summary>
public class AnimalDataProvider(GameEntity owner, VOAnimalTemplate template, VOAnimal data)
    : ParkObjectDataProvider<VOAnimalTemplate, VOAnimal>(owner, template, data, GameEntityTypeDrask.ANIMALS)
{
    /// <summary>Where the animal may stand.</summary>
    public PathNetwork.PathGroups UsablePathGroups => Data.InEnclosure ? PathNetwork.PathGroups.Enclosure : PathNetwork.PathGroups.UnassignedDudes;
}
