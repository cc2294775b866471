using SkiaSharp;
using Tuppets.Content.Builder;

namespace Tuppets.Content.Art;

/// <summary>A finer print of an icon or a card in a file of its own, which large screens read where they would have to enlarge the picture.</summary>
internal static class CloseUp
{
    public const string Source = "art/atlas/CloseUp.cs", Folder = "close/";

    private const int SmallDensity = 4, LargeDensity = 3;

    public static void Write(BakeOutput output, string name, Exposure exposure)
    {
        using var picture = exposure.Columns > Icon.Small * Exposure.Fine ? exposure.Print(LargeDensity) : Shrunk(exposure);
        Png.WriteRaw(picture, output.File($"{Folder}{name}.png"));
    }

    // Four pixels a point don't divide the grid of an exposure, so they are made from the finest print.
    private static SKBitmap Shrunk(Exposure exposure)
    {
        using var finest = exposure.Print(Exposure.Fine);
        var size = new SKSizeI(finest.Width * SmallDensity / Exposure.Fine, finest.Height * SmallDensity / Exposure.Fine);
        return finest.Resize(size, new SKSamplingOptions(SKCubicResampler.Mitchell));
    }
}
