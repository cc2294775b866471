using Engine;
using Tuppets.Ui;

namespace Tuppets.Publisher;

/// <summary>An advert for another game of the publisher.</summary>
public class CrossPromotionNotification : BackendNotification<CrossPromotionNotificationData>
{
    public Label Title = null!;

    // TODO: it shows neither its picture nor its colour, and doesn't lead to its link.
    protected override void ProcessData(CrossPromotionNotificationData data)
    {
        base.ProcessData(data);
        Title.Text = data.Title ?? "";
    }
}

public class CrossPromotionNotificationData : BackendNotificationData
{
    public required string ImageUrl { get; init; }

    public required string Link { get; init; }

    public required string ColorValue { get; init; }
}
