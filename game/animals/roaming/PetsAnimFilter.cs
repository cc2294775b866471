/*
 * Hands a pet's entity, template id and log tag to the base filter, and names UnassignedDudes as
 * the path group whose ground it may use.
 */
using Tuppets.Core;
using Tuppets.Park;

namespace Tuppets.Animals;

/// <summary>Lets a pet roam through the open park.</summary>
public class PetsAnimFilter(PetsDataProvider pet, PathNetwork pathNetwork) : AnimationFilter(pathNetwork)
{
    protected override GameEntity? Owner => pet.Owner;

    protected override PathNetwork.PathGroups UsableGround => PathNetwork.PathGroups.UnassignedDudes;

    protected override string Id => pet.Data.TemplateId;

    protected override string LogTag => "PETSANIMFILTER";
}
