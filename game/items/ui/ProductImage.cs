/*
 * Shows the sprite of a product, or a placeholder, in one picture; setting Product redraws it, and
 * Refresh does so again when the product's own data has changed.
 */
using Engine;

namespace Tuppets.Items;

/// <summary>A product's icon. Spoiled food is tinted.</summary>
public class ProductImage : Component
{
    private static readonly Color _spoiled = new(184, 255, 181);

    public Picture Image { get; set; } = null!;

    public Picture? RottenOverlay { get; set; }

    /// <summary>Shown without a product.</summary>
    public Sprite? PlaceholderIcon { get; set; }

    [NotCopied]
    public IProductTemplate? Product
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    }

    public void Refresh()
    {
        // No product, or one without food data, gives null here, which doesn't match, so it counts
        // as not spoiled.
        var spoiled = Product?.GetExtensionData<IFoodTemplate>() is { IsFreshFood: false };
        RottenOverlay?.Object.SetActive(spoiled);
        Image.Color = spoiled ? _spoiled : Color.White;
        Image.Sprite = Product != null ? GetProductImageSprite(Product) : PlaceholderIcon;
        // Goes by the product, not by its sprite.
        Image.Enabled = Product != null || PlaceholderIcon != null;
    }

    protected virtual Sprite? GetProductImageSprite(IProductTemplate product) => ProductUtils.GetProductImageSprite(product);
}
