/*
 * Shows one bonus as an icon with a count, and redraws itself whenever Data is set.
 */
using Engine;

namespace Tuppets.Shop;

public class BonusItemViewModel : Component
{
    public Picture Icon = null!;
    public Label Count = null!;

    /// <summary>Without any the tile is hidden.</summary>
    [NotCopied]
    public BonusItemData? Data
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
        Object.SetActive(Data != null);
        if (Data is null)
            return;
        // A single item shows no number: 1 hides the label, 3 shows "x3".
        Count.Object.SetActive(Data.Count > 1);
        Count.Text = "x" + Data.Count;
        Icon.Sprite = Data.IconSprite;
    }
}
