/*
 * Shows the product icon of the box assigned to Data and hides it when Data is null, as when the
 * paged list resets the slot.
 */
using Engine;
using Tuppets.Ui;

namespace Tuppets.Faith;

/// <summary>A place for one box.</summary>
public class PaintingBoxViewModel : ViewModelBehavior
{
    public Picture ImgIcon = null!;

    [NotCopied]
    public VOPaintingBox? Data
    {
        get;
        set
        {
            field = value;
            ImgIcon.Object.SetActive(value != null);
            if (value != null)
                ImgIcon.Sprite = IconUtils.GetIcon("products/icon_" + value.PaintingBoxId);
        }
    }
}
