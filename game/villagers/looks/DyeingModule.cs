/*
 * Recolours a villager's clothing through the owner's ColorSchemeModule. Dye saves the present
 * colour in _base before changing it, UnDye puts it back, and IsDyed merely asks whether a saved
 * colour exists. GetColor and SetColor translate a category into one of the scheme's colours and
 * keep no state.
 */
using Engine;
using Tuppets.Agents;
using Tuppets.Core;
using Tuppets.Items;

namespace Tuppets.Villagers;

/// <summary>Dyes what a villager wears, and remembers what colour it had.</summary>
public class DyeingModule : IGameEntityModule
{
    private readonly Dictionary<ClothingType, Color> _base = [];

    public virtual GameEntity Owner { get; set; } = null!;

    public void Dye(ClothingType category, Color color)
    {
        if (Owner.GetModule<ColorSchemeModule>() is not { } scheme)
            return;
        // TryAdd keeps the first entry: white dyed red and then blue still goes back to white.
        _base.TryAdd(category, GetColor(category, scheme));
        SetColor(category, scheme, color);
    }

    public void UnDye(ClothingType category)
    {
        if (_base.TryGetValue(category, out var color))
        {
            // The entry must still be there during this call; removed earlier, Dye would save the
            // dyed colour as a new base.
            Dye(category, color);
            _base.Remove(category);
        }
    }

    public bool IsDyed(ClothingType category) => _base.ContainsKey(category);

    public static Color GetColor(ClothingType category, ColorSchemeModule csm) => category switch
    {
        ClothingType.Shoe => csm.ShoeColor,
        ClothingType.Cloth => csm.ClothColor,
        ClothingType.Accessory => csm.AccessoryColor,
        _ => default,
    };

    public static void SetColor(ClothingType category, ColorSchemeModule csm, Color color)
    {
        switch (category)
        {
            case ClothingType.Shoe:
                csm.ShoeColor = color;
                break;
            case ClothingType.Cloth:
                csm.ClothColor = color;
                break;
            case ClothingType.Accessory:
                csm.AccessoryColor = color;
                break;
        }
    }
}
