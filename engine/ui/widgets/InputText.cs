/*
 * Draws the text, selection and blinking cursor of the InputField set as its Field, from which it
 * also takes its text. Paint slides the line by _shift to keep the cursor in view. IndexAt adds
 * the same _shift, so a press on a slid text finds the letter under it.
 */
using System.Numerics;

namespace Engine;

/// <summary>The text of an input field with its cursor and selection.</summary>
public sealed class InputText : Label
{
    private float _shift;

    public InputText() => (Align, Shrinks, IsPlain) = (TextAlign.Left, false, true);

    public Color CursorColor { get; set; } = new(0xC4, 0x66, 0x1B);

    public Color SelectionColor { get; set; } = new(0xFF, 0xD0, 0x3B, 0x90);

    [NotCopied]
    public InputField? Field { get; set; }

    [NotCopied]
    public override string Text
    {
        get => Field?.ShownText ?? "";
        set
        {
            if (Field != null)
                Field.Text = value;
        }
    }

    internal int IndexAt(Vector2 pixel)
    {
        var rect = Object.Rect!;
        var point = rect.FromScreen(pixel);
        return Shown.IndexAt(new Vector2(point.X - rect.Area.X + _shift, rect.Area.Top - point.Y));
    }

    protected override void Paint(Brush brush)
    {
        if (Field is not { } field)
            return;
        var layout = Shown;
        var (at, high) = layout.Cursor(field.Cursor);
        // The old shift is kept as long as the cursor stays in view. With a width of 100 and the
        // cursor at 150, a shift of 0 becomes 53, leaving 3 units for the cursor's own width.
        if (!field.IsFocused)
            _shift = 0;
        else
            _shift = Math.Clamp(_shift, Math.Max(0, at.X - brush.Size.X + 3), Math.Max(0, at.X));
        // After deletions, pulls the text back so that no needless gap stays at its right.
        _shift = Math.Min(_shift, Math.Max(0, layout.Extent.X - brush.Size.X + 3));
        if (field.IsFocused && field.Cursor != field.Anchor)
        {
            var other = layout.Cursor(field.Anchor).Top.X;
            brush.Solid(Math.Min(at.X, other) - _shift, at.Y, Math.Abs(at.X - other), high, SelectionColor);
        }
        if (Text.Length > 0)
            brush.Text(layout, Used, new Vector2(-_shift, 0), new TextTint(Color with { A = 255 }, Color with { A = 255 }, Alpha));
        if (field.IsFocused && field.Rest % 1 < 0.55)
            brush.Solid(at.X - _shift, at.Y + (high * 0.1f), 2.5f, high * 0.8f, CursorColor);
    }
}
