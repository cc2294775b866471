/*
 * Fills the labels, the icon and the prices of a popup from one StandardNotificationData.
 * ProcessData runs the base first and then writes each part whose view is set, so a template may
 * leave parts out. It can run again on the same popup: texts are overwritten and old price views
 * are replaced. It also writes into the data it was given, where a missing icon and a missing
 * AdditionalData are filled in.
 */
using Engine;
using Tuppets.Core;

namespace Tuppets.Ui;

/// <summary>The popup with a title, a text, an icon and prices.</summary>
public class StandardNotification : AbstractNotification<StandardNotificationData>
{
    private readonly List<PriceDisplayConfig> _prices = [];

    public Label? TitleLabel { get; set; }

    public Label? TextLabel { get; set; }

    public Label? SubTitle { get; set; }

    public Picture? Icon { get; set; }

    public PriceDisplayConfig? PricePrefab { get; set; }

    public SceneObject? PriceContainer { get; set; }

    protected override void ProcessData(StandardNotificationData data)
    {
        base.ProcessData(data);
        _onClose = data.OnClose;
        if (TitleLabel != null)
            TitleLabel.Text = data.Title ?? "";
        if (TextLabel != null)
            TextLabel.Text = data.Content ?? "";
        if (SubTitle != null)
        {
            SubTitle.Text = data.SubTitle ?? "";
            SubTitle.Object.SetActive(!string.IsNullOrEmpty(data.SubTitle));
        }
        ShowIcon(data);
        ShowPrices(data);
        data.AdditionalData ??= [];
    }

    private void ShowIcon(StandardNotificationData data)
    {
        if (Icon is null)
            return;
        if (string.IsNullOrEmpty(data.Icon))
        {
            Logger.Log("[Popup] No icon was set! Displaying default icon!", LogLevel.Warning);
            data.Icon = NotificationIcons.DEFAULT;
        }
        Icon.Object.SetActive(true);
        Icon.Sprite = IconUtils.GetIcon(data.Icon);
    }

    private void ShowPrices(StandardNotificationData data)
    {
        if (PriceContainer is null)
            return;
        foreach (var old in _prices)
        {
            // Taken out and hidden first, so that the old view is gone from the container even if
            // its destruction takes effect later.
            old.Object.SetParent(null);
            old.Object.SetActive(false);
            old.Object.Destroy();
        }
        _prices.Clear();
        foreach (var price in data.Prices ?? [])
        {
            // PricePrefab must be set wherever PriceContainer is, as soon as there is a price to
            // show.
            var view = Things.Copy(PricePrefab!, PriceContainer);
            view.Price = price;
            _prices.Add(view);
        }
        // No list and an empty list both end here with a hidden container.
        PriceContainer.SetActive(_prices.Count > 0);
    }
}
