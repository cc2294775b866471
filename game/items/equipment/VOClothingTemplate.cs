/*
 * Carries the looks of one kind of clothing, fixed at creation; the link to the equipment template
 * is set when it is attached.
 */
namespace Tuppets.Items;

public class VOClothingTemplate : IClothingTemplate
{
    public virtual IEquipmentTemplate EquipmentTemplate { get; set; }

    public virtual ClothingType ClothingType { get; init; }

    public virtual ClothigMaterial ClothigMaterial { get; init; }

    public virtual string DyeId { get; init; } = "";

    public virtual string UncoloredClothingId { get; init; } = "";

    public virtual string VariantId { get; init; } = "";
}
