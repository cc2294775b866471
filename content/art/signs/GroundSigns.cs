using SkiaSharp;
using Tuppets.Content.Builder;

namespace Tuppets.Content.Art;

/// <summary>Bakes what lies on the ground while the player looks for a place: a cell and the arrows around. Materials colour them.</summary>
public sealed class GroundSigns : IBaker
{
    private const int Size = 96;

    // The square that shows them is laid out from right to left.
    private static readonly (string Name, float Turn)[] _arrows = [("arrow-up", 0), ("arrow-right", -90), ("arrow-down", 180), ("arrow-left", 90)];

    public string Folder => "art/signs";

    public string Target => "resources/Park";

    public IEnumerable<Bake> Bakes => [new("ground", ["art/signs", "art/letters/Pen.cs", "art/atlas/Png.cs"], output =>
    {
        Draw(output, "cell", 0, canvas =>
        {
            using var inside = new SKPaint { IsAntialias = true, Color = SKColors.White.WithAlpha(158) };
            using var edge = new SKPaint { IsAntialias = true, Color = SKColors.White, Style = SKPaintStyle.Stroke, StrokeWidth = 7 };
            var box = SKRect.Create(7.5f, 7.5f, 85, 85);
            canvas.DrawRoundRect(box, 15, 15, inside);
            canvas.DrawRoundRect(box, 15, 15, edge);
        });
        foreach (var (name, turn) in _arrows)
        {
            Draw(output, name, turn, canvas =>
            {
                using var shadow = new SKPaint { ImageFilter = SKImageFilter.CreateDropShadow(0, 0, 3, 3, SKColors.Black.WithAlpha(120)) };
                canvas.SaveLayer(shadow);
                using var pen = new Pen(canvas);
                pen.Shape(50, 8, 94, 52, 67, 52, 67, 92, 33, 92, 33, 52, 6, 52);
                canvas.Restore();
            });
        }
    })];

    private static void Draw(BakeOutput output, string name, float turn, Action<SKCanvas> draw)
    {
        using var picture = new SKBitmap(new SKImageInfo(Size, Size, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(picture);
        canvas.Clear(SKColors.Transparent);
        canvas.Scale(Size / 100f);
        canvas.RotateDegrees(turn, 50, 50);
        draw(canvas);
        canvas.Flush();
        Bleed(picture);
        Png.Write(picture, output.File(name + ".png"));
    }

    // What is see-through is white too, or edges would darken where the picture is drawn smaller.
    private static void Bleed(SKBitmap picture)
    {
        for (var y = 0; y < Size; y++)
        {
            for (var x = 0; x < Size; x++)
            {
                var pixel = picture.GetPixel(x, y);
                if (pixel.Alpha == 0) picture.SetPixel(x, y, SKColors.White.WithAlpha(0));
            }
        }
    }
}
