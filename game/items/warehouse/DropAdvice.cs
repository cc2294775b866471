using Tuppets.App;

namespace Tuppets.Items;

/// <summary>Tells where something belongs that the player has dropped where nobody wants it.</summary>
public static class DropAdvice
{
    public static string Find(object dropped)
    {
        // Out of a field's own list.
        if (dropped is Animals.ISeedInfo)
            return Loca.Get("seed_dropped_elsewhere");
        // A piece out of a pocket or from a bench.
        if (dropped is not IUserProduct { ProductTemplate: { } product } entry)
            return Loca.Get("piece_dropped_elsewhere");
        if (entry.HasExtensionData<IEquipment>())
            return Loca.Get("equipment_dropped_elsewhere");
        if (product.GetExtensionData<IFoodTemplate>() is { } food)
            return food.IsFreshFood ? Loca.Get("food_dropped_elsewhere") : Loca.Get("mush_dropped_elsewhere");
        if (product.HasExtensionData<Animals.ISeedInfo>())
            return Loca.Get("seed_dropped_elsewhere");
        if (product.HasExtensionData<IDyeTemplate>())
            return Loca.Get("dye_dropped_elsewhere");
        return product.HasExtensionData<IPotionEffects>() || product.HasExtensionData<ConvertibleProductExtension>()
            ? Loca.Get("potion_dropped_elsewhere")
            : Loca.Get("material_dropped_elsewhere");
    }
}
