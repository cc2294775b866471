using System.Globalization;
using Engine;
using Tuppets.Shop;

namespace Tuppets.Ui;

/// <summary>A button that says what pressing it costs.</summary>
public class PriceNotificationButton(IPrice price, PriceNotificationButton.PriceNotificationDelegate? handler) : NotificationButton("", null)
{
    public delegate void PriceNotificationDelegate(INotification notification, IPrice price);

    public override bool HasAction => handler != null;

    public override void Register(Button button)
    {
        base.Register(button);
        if (button.Object.GetBelow<Label>(true) is { } text)
            text.Text = price.Amount.ToString(CultureInfo.InvariantCulture);
        var name = price.Currency == Currency.Premium ? "icon_diamond" : "icon_money";
        button.Object.AllBelow<Picture>(true).Find(picture => picture.Sprite?.Name == name)?.Object.SetActive(true);
    }

    public override void OnClickHandler() => handler?.Invoke(Notification!, price);
}
