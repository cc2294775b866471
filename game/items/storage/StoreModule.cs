/*
 * Answers a tap on a storage building in the player's own park with a popup whose title, text and
 * icon all derive from its construction plan.
 */
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Ui;
using Tuppets.View;

namespace Tuppets.Items;

/// <summary>A building that only makes room: a tap tells what it is good for.</summary>
public abstract class StoreModule : IGameEntityModule, IEntityClickedModule
{
    public virtual GameEntity Owner { get; set; } = null!;

    public virtual bool AvoidContextMenuWhenHandled => true;

    public virtual Type? ContextMenu => null;

    /// <summary>
    /// Returns true only when the popup was published. In another park, or without a plan, the tap
    /// counts as not handled.
    /// </summary>
    public virtual bool EntityClicked(bool ownPark)
    {
        if (!ownPark || Owner.GetModule<BuildingDataProvider>()?.Template.construction_plan_id is not { } plan)
            return false;
        ServiceLocator.Get<IMessageBus>().Publish<ShowPopupMessage>(new ShowTextMessage(
            this, Loca.Get("construction_plan_" + plan + "_info_text"), Loca.Get("construction_plan_" + plan + "_name"), "constructions/" + plan));
        return true;
    }
}
