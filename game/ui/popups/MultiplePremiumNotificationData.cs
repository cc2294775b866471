using Tuppets.Shop;

namespace Tuppets.Ui;

/// <summary>Asks for crystals, for up to two reasons.</summary>
public class MultiplePremiumNotificationData : StandardNotificationData
{
    public IBasePrice? FirstPrice { get; set; }

    public string? FirstTextLabel { get; set; }

    public IBasePrice? SecondPrice { get; set; }

    public string? SecondTextLabel { get; set; }
}
