/*
 * Stands for the cave entity in the park and handles what the player does with it. A click on the
 * cave or its pin opens the container window if the level is high enough, and a click on a chamber
 * goes to that chamber's module or to a message about unlocking it. The static lookups search the
 * own park, and other classes use them to find caves and chambers.
 */
using System.Globalization;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Ui;
using Tuppets.View;

namespace Tuppets.Faith;

/// <summary>The cave in the park.</summary>
public class ContainerModule : ParkObjectDataProvider<VOContainerTemplate, VOContainer>, IEntityClickedModule, IPinActionHandler
{
    private readonly IMessageBus _bus;

    public ContainerModule(GameEntity owner, VOContainerTemplate template, VOContainer data, IMessageBus messageBus)
        : base(owner, template, data, GameEntityTypeDrask.CONTAINER)
    {
        _bus = messageBus;
        // AccountModifyManager passes the same action name when it reports a new cave, so the two
        // must change together.
        CreateAction = "createContainer";
        UpdateAction = "updateContainer";
        RemovalAction = "removeContainer";
    }

    public bool AvoidContextMenuWhenHandled => true;

    public Type? ContextMenu => null;

    /// <summary>Those of the own park.</summary>
    public static IEnumerable<ContainerModule> All =>
        ServiceLocator.Get<IInstanceManager>().Own?.EntityManager.GetEntitiesOfType(GameEntityTypeDrask.CONTAINER).SelectMany(cave => cave.GetModules<ContainerModule>()) ?? [];

    /// <summary>The first chamber of that kind in the own park.</summary>
    public static T? FindChamber<T>()
        where T : class, IContainerChamberModule => All.SelectMany(cave => cave.Owner.GetModules<T>()).FirstOrDefault();

    /// <summary>
    /// True only when the window was opened. A cave in another park is ignored without a word,
    /// while too low a level shows a message and still returns false.
    /// </summary>
    public bool EntityClicked(bool ownPark)
    {
        if (!ownPark)
            return false;

        if (ServiceLocator.Get<IUserManager>().User.EvoLevel >= Template.MinEvolevel)
        {
            OpenWindow();
            return true;
        }
        var text = Loca.Get("popup_higher_evo_level_required_content", "level", Template.MinEvolevel.ToString(CultureInfo.InvariantCulture));
        _bus.Publish<ShowPopupMessage>(new ShowTextMessage(this, text, Loca.Get("popup_higher_evo_level_required_title"), NotificationIcons.ERROR));
        return false;
    }

    /// <summary>
    /// Passes true, so a tap on the pin is treated as a click in the own park, with the same level
    /// check.
    /// </summary>
    public void CommitPinAction(PinConfig pinConfig) => EntityClicked(true);

    public void OpenWindow() =>
        _bus.Publish(new Navigate(this, typeof(ContainerWindow), NavigateAction.Show, WindowMode.RessourcesUsable, new ContainerWindowAction(this), false));

    public void ChamberClicked(string chamberId)
    {
        // What counts is whether the record has the chamber. One without a module opens nothing,
        // and the return keeps the unlock message away from it too.
        if (Data.Chambers.Exists(chamber => chamber.Id == chamberId))
        {
            Owner.GetModules<IContainerChamberModule>().FirstOrDefault(chamber => chamber.Data.Id == chamberId)?.OpenChamber();
            return;
        }
        // The key is the stem of two texts: an unlockable chamber takes
        // "popup_chamber_unlock_content" and "popup_chamber_unlock_title".
        var key = ServiceLocator.Get<IContainerManager>().ChamberUnlockable(Data, chamberId) ? "popup_chamber_unlock" : "popup_chamber_not_unlockable";
        _bus.Publish<ShowPopupMessage>(new ShowTextMessage(this, Loca.Get(key + "_content"), Loca.Get(key + "_title"), "menu/cave"));
    }
}
