using System.Numerics;
using Engine;

namespace Tuppets.View;

public static class SpriteColorPicker
{
    /// <param name="position">Pixels from the sprite's middle.</param>
    public static Color PickSpriteColor(Sprite sprite, Vector2 position) => sprite.GetPixel(position);
}
