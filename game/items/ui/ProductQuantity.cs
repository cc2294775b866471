/*
 * Draws a ProductUserCount as icon, text and backgrounds, and lets a choice be written back into
 * it. Setting ProductCount and a successful UpdateUserCount both end in Refresh; code that changes
 * the object's numbers directly has to call Refresh itself, as nothing here watches them.
 */
using Engine;

namespace Tuppets.Items;

/// <summary>A product with how many are needed and how many there are ("3/5"), or with a plain amount ("5x").</summary>
public class ProductQuantity : Component
{
    public Label? Count { get; set; }

    public ProductImage? Image { get; set; }

    public Picture? Background { get; set; }

    public Picture? CheckValid { get; set; }

    public Picture? ValidBackground { get; set; }

    public Picture? InvalidBackground { get; set; }

    /// <summary>Says that a tap tells more.</summary>
    public Picture? ImgInfo { get; set; }

    public bool HighlightValidCount { get; set; } = true;

    public bool ShowUserCount { get; set; } = true;

    /// <summary>None hides it.</summary>
    [NotCopied]
    public ProductUserCount? ProductCount
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    }

    /// <summary>
    /// With 5 needed, 3 gives "invalid" and 5 or more "valid".
    /// </summary>
    public new string Id => ProductCount is not { } shown ? "empty" : shown.UserCount < shown.Count ? "invalid" : "valid";

    /// <summary>Takes only a choice between one and all.</summary>
    public void UpdateUserCount(int count)
    {
        // A number out of range is refused, not clamped: with a Count of 5, both 0 and 6 leave the
        // old choice.
        if (ProductCount is not { } shown || count <= 0 || count > shown.Count)
            return;
        shown.UserCount = count;
        Refresh();
    }

    public void ShowBackground(bool doShow) => Background?.Object.SetActive(doShow);

    public virtual void Refresh()
    {
        Object.SetActive(ProductCount != null);
        if (ProductCount is not { } shown)
            return;
        // UnlockableProductText, if not empty, wins over the numbers. The first number is capped,
        // so 7 owned of 5 needed reads "5/5".
        Count?.Text = !string.IsNullOrEmpty(shown.UnlockableProductText) ? shown.UnlockableProductText
            : ShowUserCount ? $"{Math.Min(shown.UserCount, shown.Count)}/{shown.Count}" : $"{shown.Count}x";
        Image?.Product = shown.Product;
        // Without HighlightValidCount both backgrounds are off; with it exactly one is on.
        ValidBackground?.Object.SetActive(HighlightValidCount && shown.UserCount >= shown.Count);
        InvalidBackground?.Object.SetActive(HighlightValidCount && shown.UserCount < shown.Count);
        ImgInfo?.Object.SetActive(shown.Product is { DescriptionTranslation.Length: > 0 });
    }
}
