/*
 * Makes a home answer a tap: EntityClicked reports it as handled only in the player's own park,
 * and ContextMenu names LivingPlaceContextMenu as the menu to show.
 */
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.View;

namespace Tuppets.Villagers;

/// <summary>A tap on a home shows who lives there.</summary>
public class LivingPlaceEntityModule(BuildingDataProvider building) : IGameEntityModule, IEntityClickedModule
{
    public virtual GameEntity Owner { get; set; } = null!;

    public BuildingDataProvider Building => building;

    public virtual bool AvoidContextMenuWhenHandled => false;

    public virtual Type? ContextMenu => typeof(LivingPlaceContextMenu);

    public virtual bool EntityClicked(bool ownPark) => ownPark;
}
