/*
 * Ties a pen's record and template to its entity and names the server actions for creating,
 * updating and removing it. It refuses removal while animals are inside, and answers a click in
 * the player's own park with a popup on how full the pen is, taking the used space from the
 * EnclosureContainerModule on the same entity.
 */
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Ui;
using Tuppets.View;

namespace Tuppets.Animals;

public class EnclosureDataProvider : ParkObjectDataProvider<VOEnclosureTemplate, VOEnclosure>, IEntityClickedModule, IRemovable
{
    public EnclosureDataProvider(GameEntity owner, VOEnclosureTemplate template, VOEnclosure data)
        : base(owner, template, data, GameEntityTypeDrask.ENCLOSURES)
    {
        CreateAction = "createEnclosure";
        UpdateAction = "updateEnclosure";
        RemovalAction = "removeEnclosure";
    }

    public virtual bool AvoidContextMenuWhenHandled => true;

    public virtual Type? ContextMenu => null;

    public override AbstractCommand CreateEntityCommand() => new CreateEnclosureCommand(CreateAction, this, null);

    public virtual RemovableResult Removable() => Data.Animals.Count > 0 ? RemovableResult.EnclosureNotEmpty : RemovableResult.Removable;

    /// <summary>Tells how full it is.</summary>
    public virtual bool EntityClicked(bool ownPark)
    {
        if (!ownPark)
            return false;
        // The cast keeps the fraction, and Max avoids dividing by zero for a pen without space.
        // Using 3 of 8 gives 37.5 and shows 38; 1 of 8 gives 12.5 and shows 12, as halves go to
        // the even number.
        var percent = Math.Round((double)Owner.GetModule<EnclosureContainerModule>()!.UsedSpace / Math.Max(1, Template.Space) * 100);
        var plan = Template.construction_plan_id;
        var text = Loca.Get($"construction_plan_{plan}_info_text") + "\n" + Loca.Get("enclosure_space_used").Replace("{0}", percent.ToString());
        // The type argument makes it go out as a ShowPopupMessage, not under its own more specific
        // type.
        ServiceLocator.Get<IMessageBus>().Publish<ShowPopupMessage>(new ShowTextMessage(this, text, Loca.Get($"construction_plan_{plan}_name"), "constructions/" + plan));
        return true;
    }
}
