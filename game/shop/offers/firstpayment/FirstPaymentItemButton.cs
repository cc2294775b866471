/*
 * Opens a popup about the present when the button is clicked, and from there the popup's own
 * button leads on to Bank.Open.
 */
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Ui;

namespace Tuppets.Shop;

/// <summary>Tells of the present that comes with the first purchase.</summary>
public class FirstPaymentItemButton : DataButton<VOPaymentItem>
{
    public override int Priority => 90;

    public override DestroyButtonMessage.Button? Offer => DestroyButtonMessage.Button.FirstPayment;

    public override void Click()
    {
        base.Click();
        // The popup is given the button's own Data, so both tell of the same payment item.
        Bus.Publish(new ShowPopupMessage(
            this, typeof(FirstPaymentItemNotification), [new NotificationButton(Loca.Get("alert_button_goto_shop"), OnOpenShop)], new FirstPaymentItemNotificationData(Data)));
    }

    private static void OnOpenShop(INotification notification) => Bank.Open();
}

/// <summary>
/// Carries the list itself and not a copy, so sender and receivers share it.
/// </summary>
public class AddFirstPaymentItemsMessage(object sender, List<VOPaymentItem> items) : MessageBase(sender)
{
    public List<VOPaymentItem> Items { get; } = items;
}
