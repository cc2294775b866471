/*
 * Turns button presses of the main menu into requests for windows. The plain ones go through Open,
 * which publishes a Navigate message that Navigator answers, so no window is held or built here.
 * Research and the bank are opened by their own classes, and research may also move the view to a
 * building.
 */
using Engine;
using Tuppets.Buildings;
using Tuppets.Core;
using Tuppets.Friends;
using Tuppets.Progress;
using Tuppets.Tutorial;
using Tuppets.View;
using Tuppets.Villagers;
using Tuppets.Workshops;

namespace Tuppets.Ui;

/// <summary>What the buttons of the main menu open.</summary>
public class MenuButtons : Component
{
    public void ShowConstructionWindow() => Open<ConstructionWindow>(true);

    /// <summary>
    /// The advisor comes along only while the tutorial runs.
    /// </summary>
    public void ShowStoryTasks() => Open<StoryTaskWindow>(ServiceLocator.Get<ITutorialManager>().InTutorial);

    public void ShowResearch()
    {
        ServiceLocator.Get<IResearchManager>().OpenResearchWindow();
        // While the tribe thinks there is nothing to choose. The way leads to the thinkers instead.
        if (ResearchManager.ResearchBuilding is not { HasResearch: true, Owner: var place })
            return;
        // Reached only while a building has research going on: the view is sent to its middle
        // cell, then its research module is told of a click, if it has one.
        ServiceLocator.Get<IMessageBus>().Publish(new FocusMessage(place.Spatial.CenterCell, this, true));
        place.GetModule<ResearchEntityModule>()?.EntityClicked(true);
    }

    public void ShowFriends() => Open<FriendsWindow>(false);

    public void ShowEmployees() => Open<EmployeeWindow>(false);

    public void ShowSettings() => Open<SettingsWindow>(true);

    public void ShowShop() => Open<ShopWindow>(true);

    public void ShowBank() => Shop.Bank.Open();

    /// <summary>
    /// The constraint keeps types that are no windows out of the message. Navigator shows its
    /// common overlay for this mode.
    /// </summary>
    private void Open<TWindow>(bool showAdvisor)
        where TWindow : BaseWindow =>
        ServiceLocator.Get<IMessageBus>().Publish(new Navigate(this, typeof(TWindow), NavigateAction.Show, WindowMode.RessourcesUsable, null, showAdvisor));
}
