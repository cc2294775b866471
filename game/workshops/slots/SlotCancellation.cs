using Tuppets.App;
using Tuppets.Core;
using Tuppets.Ui;

namespace Tuppets.Workshops;

public static class SlotCancellation
{
    /// <summary>Gives a job up, after a question where materials would be lost. What got finished meanwhile stays.</summary>
    public static void Cancel(this IWorkSlot slot, bool showConfirmation, Func<SlotCommand> command)
    {
        if (!slot.Started || !showConfirmation)
        {
            Run();
            return;
        }

        ServiceLocator.Get<IMessageBus>().Publish<ShowPopupMessage>(new ShowTextMessage(
            slot, Loca.Get("popup_cancel_production_content"), Loca.Get("production_button_abort"), NotificationIcons.TRASH, [new NotificationButton(Loca.Get("alert_button_ok"), _ => Run())]));

        void Run()
        {
            if (slot.IsActive() && !slot.IsFinished())
                command().Execute();
        }
    }
}
