using Engine;

namespace Tuppets.Ui;

/// <summary>Asks for crystals, with a line for each of up to two reasons.</summary>
public class MultiplePremiumNotification : AbstractNotification<MultiplePremiumNotificationData>
{
    public Label TitleLabel = null!;
    public Picture FirstIcon = null!;
    public PriceDisplayConfig FirstPrice = null!;
    public PriceDisplayConfig SecondPrice = null!;
    public Label FirstTextLabel = null!;
    public Label SecondTextLabel = null!;
    public SceneObject ImageWrapper = null!;
    public SceneObject TextWrapper = null!;

    protected override void ProcessData(MultiplePremiumNotificationData data)
    {
        _onClose = data.OnClose;
        TitleLabel.Text = data.Title ?? TitleLabel.Text;
        if (data.Icon != null)
            FirstIcon.Sprite = IconUtils.GetIcon(data.Icon);
        // The view is used again: no line may keep the price of the question before.
        FirstPrice.Price = data.FirstPrice;
        FirstTextLabel.Text = data.FirstTextLabel ?? "";
        SecondPrice.Price = data.SecondPrice;
        SecondTextLabel.Text = data.SecondTextLabel ?? "";
        foreach (var part in (SceneObject[])[TextWrapper, ImageWrapper, SecondTextLabel.Object])
            part.SetActive(data.SecondTextLabel != null);
    }
}
