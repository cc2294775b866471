using System.Numerics;
using System.Reflection;
using Engine;

namespace Orvane.Extensions;

public static class GameObjectExtensions
{
    /// <summary>With everything below the object.</summary>
    public static void SetLayerRecursively(this SceneObject? obj, string newLayer) => obj?.SetLayer(newLayer);
}

public static class TransformExtension
{
    public static bool ContainsChild(this SceneObject node, SceneObject child) => child.Parent == node;
}

public static class TerrainExtensions
{
    // Just above the ground, so that the two don't flicker.
    private const float Lift = 0.025f;

    public static void SnapToTerrain(this Land terrain, SceneObject node) =>
        node.Position = node.Position with { Y = terrain.HeightAt(node.Position) + terrain.Object.Position.Y + Lift };
}

public static class ComponentExtension
{
    /// <summary>The public fields of the type, then those of its base, and so on.</summary>
    public static IEnumerable<FieldInfo> GetAllFields(this Type? type)
    {
        for (; type != null; type = type.BaseType)
        {
            foreach (var field in type.GetFields(BindingFlags.Public | BindingFlags.Instance | BindingFlags.Static | BindingFlags.DeclaredOnly))
                yield return field;
        }
    }
}

/// <summary>Sizes of pictures that keep their proportions.</summary>
public static class ImageExtensions
{
    public static void ScaleRelativeToWidth(this Picture image, float width)
    {
        if (Native(image) is { } size)
            image.Object.Rect!.Size = new Vector2(width, width / (size.X / size.Y));
    }

    public static void ScaleRelativeToHeight(this Picture image, float height)
    {
        if (Native(image) is { } size)
            image.Object.Rect!.Size = new Vector2(height / (size.Y / size.X), height);
    }

    /// <summary>Makes the longer side that long.</summary>
    public static void ScaleNative(this Picture image, float maxSize)
    {
        if (Native(image) is { } size && size.Y > size.X)
            image.ScaleRelativeToHeight(maxSize);
        else
            image.ScaleRelativeToWidth(maxSize);
    }

    private static Vector2? Native(Picture image) => image.Object.Rect == null ? null : image.NaturalSize;
}
