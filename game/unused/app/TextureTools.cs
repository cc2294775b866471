using System.Numerics;
using Engine;

namespace Tuppets.App;

public static class TextureCombine
{
    /// <summary>Draws a texture into another and gives that one back. The overlay stays as it was.</summary>
    /// <param name="textureBackground">Is changed.</param>
    /// <param name="textureOverlay">Has to fit into the background at its offset.</param>
    /// <param name="textureOverlayOffset">In points, from the lower left corner.</param>
    /// <param name="mergeAlphaPixel">Lets the background shine through where the overlay is not solid.</param>
    /// <param name="applyChanges">Shows the result at once; with several overlays the last call is enough.</param>
    public static Texture Combine(Texture textureBackground, Texture textureOverlay, Vector2 textureOverlayOffset, bool mergeAlphaPixel, bool applyChanges)
    {
        var (left, low) = ((int)textureOverlayOffset.X, (int)textureOverlayOffset.Y);
        var (width, height) = (textureOverlay.Width, textureOverlay.Height);
        var block = textureOverlay.GetPixels();
        if (mergeAlphaPixel)
        {
            var behind = textureBackground.GetPixels(left, low, width, height);
            for (var i = 0; i < block.Length; i++)
            {
                if (block[i].A < 255)
                    block[i] = Color.Mix(block[i], behind[i], 1 - (block[i].A / 255f));
            }
        }
        textureBackground.SetPixels(left, low, width, height, block);
        if (applyChanges)
            textureBackground.Apply();
        return textureBackground;
    }
}

public static class TextureScale
{
    public static Texture ScaleBilinear(Texture source, int targetWidth, int targetHeight)
        => Scale(targetWidth, targetHeight, true, (x, y) => source.Sample((float)x / targetWidth, (float)y / targetHeight));

    public static Texture ScalePoint(Texture source, int targetWidth, int targetHeight)
        => Scale(targetWidth, targetHeight, false, (x, y) => source.GetPixel((int)((float)source.Width / targetWidth * x), (int)((float)source.Height / targetHeight * y)));

    private static Texture Scale(int width, int height, bool isSmooth, Func<int, int, Color> pixel)
    {
        var scaled = new Texture(width, height) { IsSmooth = isSmooth };
        for (var y = 0; y < height; y++)
        {
            for (var x = 0; x < width; x++)
                scaled.SetPixel(x, y, pixel(x, y));
        }
        scaled.Apply();
        return scaled;
    }
}
