using Tuppets.App;
using Tuppets.Core;
using Tuppets.Ui;

namespace Tuppets.Villagers;

/// <summary>A popup about a villager, who is seen in it alive.</summary>
public abstract class VillagerNotification<T> : AbstractNotification<T>
    where T : class, INotificationData
{
    private readonly List<FigurePreview> _figures = [];

    /// <summary>Asks for a popup with one button.</summary>
    /// <param name="onOk">What the button does besides closing the popup; the back key doesn't do it.</param>
    internal static void Ask<TView>(object sender, T data, NotificationButton.NotificationDelegate? onOk = null)
        where TView : VillagerNotification<T> =>
        // News that a session's end overtakes wait for the texts of the next one.
        ServiceLocator.Get<ILocalization>().GetStringLazyInit(
            ok => ServiceLocator.Get<IMessageBus>().Publish(new ShowPopupMessage(sender, typeof(TView), [new NotificationButton(ok, onOk)], data)), "alert_button_ok", null);

    protected void Keep(FigurePreview? figure)
    {
        if (figure != null)
            _figures.Add(figure);
    }

    /// <param name="turn">Degrees by which it looks past the player.</param>
    protected void ShowFigure(UIGameEntityView view, IEmployee? villager, float turn = 0) =>
        Keep(FigurePreview.Of(view, villager == null ? null : ServiceLocator.Get<IEmployeeManager>().GetEmployeeEntity(villager), turn));

    protected override void DeInit()
    {
        base.DeInit();
        _figures.ForEach(figure => figure.Dispose());
        _figures.Clear();
    }
}
