using Engine;
using Tuppets.Core;
using Tuppets.Tutorial;
using Tuppets.Workshops;

namespace Tuppets.Ui;

/// <summary>What the buttons of the main menu open.</summary>
public class MenuButtons : Component
{
    public void ShowConstructionWindow() => Open("ConstructionWindow", true);

    public void ShowStoryTasks() => Open("StoryTaskWindow", ServiceLocator.Get<ITutorialManager>().InTutorial);

    public void ShowResearch() => ServiceLocator.Get<IResearchManager>().OpenResearchWindow();

    public void ShowFriends() => Open("FriendsWindow", false);

    public void ShowEmployees() => Open("EmployeeWindow", false);

    public void ShowSettings() => Open("SettingsWindow", true);

    public void ShowShop() => Open("ShopWindow", true);

    public void ShowBank() => Shop.Bank.Open();

    // The menu knows its windows by name alone, like their templates.
    private void Open(string window, bool showAdvisor)
    {
        if (World.Assets.Types.Find<BaseWindow>(window) is { } type)
            ServiceLocator.Get<IMessageBus>().Publish(new Navigate(this, type, NavigateAction.Show, WindowMode.RessourcesUsable, null, showAdvisor));
        else
            Logger.Log($"[Window]There is no {window}.", LogLevel.Error);
    }
}
