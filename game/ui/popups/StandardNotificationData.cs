/*
 * Carries what a StandardNotification shows; the popup itself puts the default icon into an empty
 * Icon and an empty list into a missing AdditionalData.
 */
using Tuppets.Shop;

namespace Tuppets.Ui;

public class StandardNotificationData : INotificationData
{
    public string? Title { get; set; }

    public string? Content { get; set; }

    public string? SubTitle { get; set; }

    public string? Icon { get; set; }

    public string? IconOverlay { get; set; }

    /// <summary>What the confirmed thing costs.</summary>
    public IEnumerable<IBasePrice>? Prices { get; set; }

    public List<PopupDisplayData>? AdditionalData { get; set; }

    public PopupPriority Priority { get; set; }

    public bool ShowInForeignPark { get; set; }

    public NotificationDelegate? OnClose { get; set; }
}
