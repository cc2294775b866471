using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Ui;

namespace Tuppets.Shop;

/// <summary>Where the player buys crystals.</summary>
public static class Bank
{
    /// <summary>False on a platform without a store: there nothing may offer a purchase for money.</summary>
    public static bool Exists => World.Current.System<Purchasing>().Store.IsAvailable;

    public static void Open() => ServiceLocator.Get<Payment.PaymentManager>().ShowPaymentWindow();

    /// <summary>For a popup that says that crystals are lacking; without a store it only closes it.</summary>
    public static NotificationButton Button() => Exists ? new(Loca.Get("alert_button_bank"), _ => Open()) : new(Loca.Get("alert_button_ok"), null);
}
