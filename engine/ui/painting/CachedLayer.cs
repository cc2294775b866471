/*
 * Compares the quads of a frame with those last painted, repaints the boxes that differ into a
 * render texture, and draws that texture to the screen. The steps in Draw have a fixed order:
 * Resize or Compare fills the dirty region, Paint uses it up and empties it, and Cover rebuilds
 * the strips to copy. In a frame without changes only the final copy is drawn, from strips
 * uploaded earlier.
 */
using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>
/// Keeps the finished interface in a picture. It is described anew in every frame, but only the boxes around quads that differ
/// from the last frame are painted again. The screen gets one cheap copy.
/// </summary>
internal sealed class CachedLayer : IDisposable
{
    private const int Cell = 40;

    private readonly QuadPainter _painter = new();
    private readonly QuadPainter _copier = new();
    private readonly QuadList _last = new();
    private readonly QuadList _copy = new();
    private readonly DirtyRegion _dirty = new();
    private RenderTexture2D _target;
    private Vector2 _size;
    /// <summary>
    /// Fills the texture slot of the copied quads, so that they form a single run; Draw hands the
    /// painter the real texture instead.
    /// </summary>
    private readonly Texture _nothing = new(1, 1);

    public void Draw(QuadList quads, Vector2 size)
    {
        if (size != _size)
            Resize(size);
        else
            _dirty.Compare(quads, _last);
        if (_dirty.Boxes.Count > 0)
        {
            quads.CopyTo(_last);
            Paint(quads);
            Cover(quads);
        }
        _copier.Draw(_copy, size, _target.Texture.Id);
    }

    public void Dispose()
    {
        _painter.Dispose();
        _copier.Dispose();
        if (_target.Id != 0)
            Raylib.UnloadRenderTexture(_target);
    }

    private void Resize(Vector2 size)
    {
        if (_target.Id != 0)
            Raylib.UnloadRenderTexture(_target);
        _target = RenderTargets.WithoutDepth((int)size.X, (int)size.Y, TextureFilter.Point);
        _size = size;
        // Boxes in the old size mean nothing for the new texture, so one box over all of it makes
        // Draw paint everything.
        _dirty.Clear();
        _dirty.Add(new PixelBox(0, 0, size.X, size.Y));
    }

    private void Paint(QuadList quads)
    {
        _painter.Upload(quads);
        // A camera's picture comes to be on its first use, and that ends any painting into another one.
        foreach (var run in quads.Runs)
            _ = run.Texture.OnGpu;
        Raylib.BeginTextureMode(_target);
        foreach (var (x, y, width, height) in _dirty.Pixels(_size))
        {
            Raylib.BeginScissorMode(x, y, width, height);
            // The scissor limits the clearing too. Without it translucent quads would blend over
            // their own earlier picture.
            Raylib.ClearBackground(Raylib_cs.Color.Blank);
            _painter.Draw(quads, _size);
            Raylib.EndScissorMode();
        }
        Raylib.EndTextureMode();
        _dirty.Clear();
    }

    /// <summary>Copies only the cells that hold something, joined to long strips.</summary>
    private void Cover(QuadList quads)
    {
        // Rounded up, so that part of a cell at the edge counts: 1930 pixels make (1930 + 39) / 40
        // = 49 columns.
        int wide = ((int)_size.X + Cell - 1) / Cell, high = ((int)_size.Y + Cell - 1) / Cell;
        var used = new bool[wide * high];
        for (var i = 0; i < quads.Count; i++)
        {
            var box = quads.BoundsOf(i);
            int left = Math.Max(0, (int)box.Left / Cell), right = Math.Min(wide - 1, (int)box.Right / Cell);
            int top = Math.Max(0, (int)box.Top / Cell), bottom = Math.Min(high - 1, (int)box.Bottom / Cell);
            for (var y = top; y <= bottom && right >= left; y++)
                used.AsSpan((y * wide) + left, right - left + 1).Fill(true);
        }
        _copy.Clear();
        for (var y = 0; y < high; y++)
        {
            for (var x = 0; x < wide; x++)
            {
                if (!used[(y * wide) + x])
                    continue;
                var end = x;
                while (end < wide && used[(y * wide) + end])
                    end++;
                var rows = 1;
                while (y + rows < high && !used.AsSpan(((y + rows) * wide) + x, end - x).Contains(false))
                    rows++;
                // Cells are taken out once they are in a strip. Copied twice, translucent pixels
                // would come out too strong.
                for (var row = 0; row < rows; row++)
                    used.AsSpan(((y + row) * wide) + x, end - x).Clear();
                Strip(new PixelBox(x * Cell, y * Cell, Math.Min(_size.X, end * Cell), Math.Min(_size.Y, (y + rows) * Cell)));
                x = end;
            }
        }
        _copier.Upload(_copy);
    }

    private void Strip(in PixelBox box)
    {
        var quad = _copy.Add(_nothing);
        for (var i = 0; i < 4; i++)
        {
            var (x, y) = (i is 1 or 2 ? box.Right : box.Left, i >= 2 ? box.Bottom : box.Top);
            // A render texture has its first row at the bottom, so V runs against y: the top edge,
            // y = 0, gets 65535. Adding 0.5 rounds to the nearest step.
            quad[i] = new UiVertex { X = x, Y = y, U = (ushort)((x / _size.X * 65535) + 0.5f), V = (ushort)(((1 - (y / _size.Y)) * 65535) + 0.5f), Tint = uint.MaxValue };
        }
    }
}
