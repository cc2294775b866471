using Tuppets.Core;
using Tuppets.Park;

namespace Tuppets.Animals;

/// <summary>Lets an animal roam on its ground.</summary>
public class AnimalAnimationFilter(AnimalDataProvider animal, PathNetwork pathNetwork) : AnimationFilter(pathNetwork)
{
    protected override GameEntity? Owner => animal.Owner;

    protected override PathNetwork.PathGroups UsableGround => animal.UsablePathGroups;

    protected override string Id => animal.Data.TemplateId;
}
