using Tuppets.App;
using Tuppets.Core;
using Tuppets.Ui;

namespace Tuppets.Villagers;

/// <summary>Asks before work is given up that has cost something.</summary>
public static class StopQuestion
{
    public static void Ask(object sender, Action stop) => ServiceLocator.Get<IMessageBus>().Publish<ShowPopupMessage>(new ShowTextMessage(
        sender, Loca.Get("popup_cancel_production_content"), Loca.Get("production_button_abort"), NotificationIcons.TRASH, [new NotificationButton(Loca.Get("alert_button_ok"), _ => stop())]));
}
