/*
 * Ties the shared equipment handling to the clothing category and reads the part of a product's
 * data that describes clothes.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Core;

namespace Tuppets.Items;

public interface IClothingManager : ISpecificEquipmentManager;

public class ClothingManager(IMessageBus bus, IProductManager productManager, IEquipmentManager equipmentManager)
    : SpecificEquipmentManager(bus, productManager, equipmentManager, ProductCategory.Clothing), IClothingManager
{
    protected override IEquipmentTemplateExtension ReadTemplate(IProductTemplate template, JToken data)
    {
        // Only the first entry is read. If there is none, the exception names the product, so that
        // the faulty record can be found. Type and material are then parsed without regard to
        // case, and an unknown name throws as well.
        var clothing = data["clothing"]?.First ?? throw new FormatException($"{template.Id} lacks its \"clothing\".");
        return new VOClothingTemplate
        {
            ClothingType = Enum.Parse<ClothingType>(clothing.Text("type"), true),
            ClothigMaterial = Enum.Parse<ClothigMaterial>(clothing.Text("material"), true),
            DyeId = clothing.Text("dye_id"),
            UncoloredClothingId = clothing.Text("original_product_id"),
            VariantId = clothing.Text("variant"),
        };
    }
}
