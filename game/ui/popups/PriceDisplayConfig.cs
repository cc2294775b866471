/*
 * Setting Price fills the icon and the amount from it and shows the object; null hides the object
 * and leaves the old icon and text in place.
 */
using System.Globalization;
using Engine;
using Tuppets.Shop;

namespace Tuppets.Ui;

/// <summary>One price: its icon and its amount.</summary>
public class PriceDisplayConfig : Component
{
    private IBasePrice? _price;

    public Picture? Icon { get; set; }

    public Label? PriceLabel { get; set; }

    [NotCopied]
    public IBasePrice? Price
    {
        get => _price;
        set
        {
            _price = value;
            Object.SetActive(value != null);
            if (value is null)
                return;
            if (Icon != null)
                Icon.Sprite = value.GetIcon();
            // The invariant culture writes the amount alike in every language.
            if (PriceLabel != null)
                PriceLabel.Text = value.Amount.ToString(CultureInfo.InvariantCulture);
        }
    }
}
