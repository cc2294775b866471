using Tuppets.Ui;

namespace Tuppets.Villagers;

/// <summary>Acts when the popup has had its firework.</summary>
public class ChooseSkillNotificationButton(string label, NotificationButton.NotificationDelegate handler) : NotificationButton(label, handler)
{
    public override void OnUIButtonClicked() => (Notification as ChooseSkillNotification)?.Celebrate(base.OnUIButtonClicked);
}
