namespace Tuppets.Ui;

/// <summary>For popups that have their own words: they wait behind all others, and until the player is at home.</summary>
public abstract class PlainNotificationData : INotificationData
{
    public virtual string? Title => null;

    public virtual string? Content => null;

    public virtual PopupPriority Priority => default;

    public virtual bool ShowInForeignPark => false;
}
