/*
 * Shows a suggested piece with its picture, description and, where the layout has a label for it,
 * its name. Setting Equipment redraws the entry at once through Refresh, so it can be reused for
 * another piece.
 */
using Engine;

namespace Tuppets.Items;

/// <summary>One of the things that would do for a job.</summary>
public class MissingEquipmentViewModel : Component
{
    public Picture ImgEquipment = null!;
    public Label TxtEquipmentDescription = null!;
    public Label? TxtEquipmentName;

    [NotCopied]
    public IEquipmentTemplate? Equipment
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
        // Without a piece the picture is hidden and the method stops below, leaving the texts as
        // they were.
        ImgEquipment.Object.SetActive(Equipment != null);
        if (Equipment?.ProductTemplate is not { } product)
            return;
        ImgEquipment.Sprite = ProductUtils.GetProductImageSprite(product);
        TxtEquipmentDescription.Text = product.DescriptionTranslation;
        TxtEquipmentName?.Text = product.Translation;
    }
}
