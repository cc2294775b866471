/*
 * Gives a villager's clothes and shoes their pattern by shifting texture coordinates on one
 * material. ChangeClothingMaterial looks the offset up, keeps it in _clothUV or _shoeUV and sends
 * both to the shader. While Material is null the offsets are only remembered, and they go out with
 * the next call that finds one.
 */
using System.Numerics;
using Engine;
using Tuppets.Core;

namespace Tuppets.Items;

/// <summary>What a villager's clothes are made of. Its figure's material has the patterns side by side.</summary>
public class ClothingModule : IGameEntityModule
{
    private static readonly Dictionary<ClothigMaterial, Vector2> _clothUVOffsets = new()
    {
        [ClothigMaterial.Fur] = new(0, 0),
        [ClothigMaterial.Leaf] = new(0, -0.125f),
        [ClothigMaterial.Leather] = new(0.125f, -0.125f),
        [ClothigMaterial.Custom] = new(0.25f, 0.125f),
        [ClothigMaterial.Zebra] = new(0.375f, 0),
        [ClothigMaterial.FlintStone] = new(0.375f, -0.125f),
        [ClothigMaterial.Giraffe] = new(0.25f, -0.125f),
        [ClothigMaterial.Leopard] = new(0.125f, 0),
        [ClothigMaterial.Cheetah] = new(0.25f, 0),
    };

    private static readonly Dictionary<ClothigMaterial, Vector2> _shoeUVOffsets = new()
    {
        [ClothigMaterial.Fur] = new(0.0625f, 0),
        [ClothigMaterial.Leaf] = new(0, 0),
        [ClothigMaterial.Leather] = new(0.03125f, 0),
        [ClothigMaterial.Custom] = new(0.195f, 0),
    };

    private Vector2 _clothUV;
    private Vector2 _shoeUV;

    public virtual GameEntity Owner { get; set; } = null!;

    public Material? Material { get; set; }

    public static Vector2 _GetClothUV(ClothigMaterial material) => _clothUVOffsets.GetValueOrDefault(material);

    /// <summary>
    /// A material that isn't listed gives (0, 0), which for shoes is the entry of Leaf and for
    /// cloth that of Fur.
    /// </summary>
    public static Vector2 _GetShoeUV(ClothigMaterial material) => _shoeUVOffsets.GetValueOrDefault(material);

    public void ChangeClothingMaterial(ClothingType type, ClothigMaterial material)
    {
        if (type == ClothingType.Shoe)
            _shoeUV = _GetShoeUV(material);
        else if (type == ClothingType.Cloth)
            _clothUV = _GetClothUV(material);
        // Both pairs share one vector, so the unchanged one must be sent along or it would be
        // lost. Leather cloth with Custom shoes gives (0.125, -0.125, 0.195, 0).
        Material?.SetVector("_UVOffset", new Vector4(_clothUV, _shoeUV.X, _shoeUV.Y));
    }
}
