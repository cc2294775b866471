using System.Globalization;
using Tuppets.App;
using Tuppets.Shop;

namespace Tuppets.Ui;

/// <summary>Asks for crystals, for up to two reasons.</summary>
public class MultiplePremiumNotificationData : StandardNotificationData
{
    public IBasePrice? FirstPrice { get; set; }

    public string? FirstTextLabel { get; set; }

    public IBasePrice? SecondPrice { get; set; }

    public string? SecondTextLabel { get; set; }

    /// <summary>The question before a work that takes crystals itself, lacks materials, or both. A price of 0 gets no line.</summary>
    /// <param name="premiumKey">The text for the work's own crystals; it may name the "amount".</param>
    /// <param name="premium">The crystals in the recipe.</param>
    /// <param name="missing">The crystals for what is missing.</param>
    /// <param name="onPay">Pays and begins.</param>
    public static NotificationConfig Question(string premiumKey, int premium, int missing, Action onPay)
    {
        var data = new MultiplePremiumNotificationData { Title = Loca.Get("popup_premium_resource_title"), Icon = NotificationIcons.DIAMOND };
        if (premium > 0)
            data.AddLine(Loca.Get(premiumKey, "amount", premium.ToString(CultureInfo.InvariantCulture)), premium);
        if (missing > 0)
            data.AddLine(Loca.Get("popup_buy_missing_resources_construction"), missing);
        return new NotificationConfig(typeof(MultiplePremiumNotification), [new NotificationButton(Loca.Get("alert_button_ok"), _ => onPay())], data);
    }

    private void AddLine(string text, int crystals)
    {
        var price = new VOPrice((uint)crystals, Currency.Premium);
        if (FirstPrice is null)
            (FirstTextLabel, FirstPrice) = (text, price);
        else
            (SecondTextLabel, SecondPrice) = (text, price);
    }
}
