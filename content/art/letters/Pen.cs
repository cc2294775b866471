/*
 * Wraps a canvas in chained calls that draw white shapes with two paints, one to fill and one to
 * stroke. Cut and Add switch the blend mode of both, which then holds for later calls until the
 * other is called. The canvas stays with the caller; Dispose frees only the paints.
 */
using SkiaSharp;

namespace Tuppets.Content.Art;

/// <summary>Draws solid shapes, or cuts them out again, in a box of 100 by 100.</summary>
public sealed class Pen(SKCanvas canvas) : IDisposable
{
    private readonly SKPaint _fill = new() { IsAntialias = true, Color = SKColors.White };
    private readonly SKPaint _line = new() { IsAntialias = true, Color = SKColors.White, Style = SKPaintStyle.Stroke, StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round };

    public void Dispose()
    {
        _fill.Dispose();
        _line.Dispose();
    }

    public Pen Cut() { _fill.BlendMode = _line.BlendMode = SKBlendMode.Clear; return this; }
    public Pen Add() { _fill.BlendMode = _line.BlendMode = SKBlendMode.SrcOver; return this; }
    public Pen Circle(float x, float y, float r) { canvas.DrawCircle(x, y, r, _fill); return this; }
    public Pen Box(float l, float t, float r, float b, float round) { canvas.DrawRoundRect(new SKRect(l, t, r, b), round, round, _fill); return this; }

    /// <summary>
    /// Joins pairs of x and y by straight strokes and leaves the path open. The round caps reach
    /// half the width beyond both ends.
    /// </summary>
    public Pen Line(float width, params ReadOnlySpan<float> v)
    {
        _line.StrokeWidth = width;
        using var path = Path(v, false);
        canvas.DrawPath(path, _line);
        return this;
    }

    /// <summary>
    /// Angles are in degrees, clockwise from the right: start 180 with sweep 180 runs over the top.
    /// </summary>
    public Pen Arc(float x, float y, float r, float width, float start, float sweep)
    {
        _line.StrokeWidth = width;
        canvas.DrawArc(new SKRect(x - r, y - r, x + r, y + r), start, sweep, false, _line);
        return this;
    }

    public Pen Shape(params ReadOnlySpan<float> v)
    {
        using var path = Path(v, true);
        canvas.DrawPath(path, _fill);
        return this;
    }

    /// <summary>
    /// A contour left open is filled as if a straight edge closed it.
    /// </summary>
    public Pen Curve(Action<SKPathBuilder> draw)
    {
        using var b = new SKPathBuilder();
        draw(b);
        using var path = b.Detach();
        canvas.DrawPath(path, _fill);
        return this;
    }

    /// <summary>
    /// Needs at least one pair; an odd count of values fails on the missing y.
    /// </summary>
    private static SKPath Path(ReadOnlySpan<float> v, bool close)
    {
        using var b = new SKPathBuilder();
        b.MoveTo(v[0], v[1]);
        for (var i = 2; i < v.Length; i += 2) b.LineTo(v[i], v[i + 1]);
        if (close) b.Close();
        return b.Detach();
    }
}
