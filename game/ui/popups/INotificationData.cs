namespace Tuppets.Ui;

/// <summary>What a popup shows.</summary>
public interface INotificationData
{
    string? Title { get; }

    string? Content { get; }

    PopupPriority Priority { get; }

    /// <summary>Whether it may come up while a friend's park is visited.</summary>
    bool ShowInForeignPark { get; }
}
