using SkiaSharp;

namespace Tuppets.Content.Art;

/// <summary>One letter or symbol as a field of distances. Left and Top run from the pen position on the base line, in em.</summary>
public sealed record Glyph(int Code, SKBitmap Picture, float Left, float Top, float Width, float Height, float Advance);
