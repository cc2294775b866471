using Engine;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Ui;

namespace Tuppets.Shop;

/// <summary>The window where the player buys crystals.</summary>
public static class Bank
{
    public static void Open(object sender)
    {
        if (Features.Find<Component>("BankWindow") is { } window)
            ServiceLocator.Get<IMessageBus>().Publish(new Navigate(sender, window, NavigateAction.Show, WindowMode.RessourcesUsable));
    }
}
