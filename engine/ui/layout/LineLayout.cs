/*
 * Lays out rows and columns with the same code: Turned swaps the axes of a column, so that X runs
 * along the line and Y across it. Sizes are turned on reading and turned back before they are
 * written. Place first finds the free room and the sum of the shares, then sets the children one
 * by one.
 */
using System.Numerics;

namespace Engine;

/// <summary>Children one after the other, each in its own size.</summary>
public abstract class LineLayout : LayoutGroup
{
    public float Gap { get; set; }

    /// <summary>Gives the children the full size across the line.</summary>
    public bool Stretches { get; set; }

    /// <summary>Lets the last child come first.</summary>
    public bool Reversed { get; set; }

    private protected abstract bool IsRow { get; }

    protected override Vector2 Measure()
    {
        // Gaps lie only between children, so one child has none.
        float along = Math.Max(0, Items.Count - 1) * Gap, across = 0;
        foreach (var item in Items)
        {
            var size = Turned(item.Size);
            (along, across) = (along + size.X, Math.Max(across, size.Y));
        }
        return Turned(new Vector2(along, across));
    }

    protected override void Place()
    {
        var (room, share) = (Turned(Room), Turned(AlignShare));
        var (free, grow) = (room.X - (Gap * (Items.Count - 1)), 0f);
        foreach (var item in Items)
        {
            var wanted = GrowOf(item);
            grow += wanted;
            // A growing child's own size isn't subtracted, as it is replaced below. Room 300, two
            // gaps of 10 and a fixed child of 80 leave 200; shares of 1 and 3 get 50 and 150.
            free -= wanted > 0 ? 0 : Turned(item.Size).X;
        }
        // Growing children use up the free room, so nothing is left to align.
        var at = grow > 0 ? 0 : free * share.X;
        for (var i = 0; i < Items.Count; i++)
        {
            var item = Items[Reversed ? Items.Count - 1 - i : i];
            var size = Turned(item.Size);
            if (GrowOf(item) is > 0 and var part)
                size.X = Math.Max(0, free * part / grow);
            if (Stretches)
                size.Y = room.Y;
            if (size != Turned(item.Size))
                item.Size = Turned(size);
            var corner = Turned(new Vector2(at, (room.Y - size.Y) * share.Y));
            Put(item, corner.X, corner.Y);
            at += size.X + Gap;
        }
    }

    private static float GrowOf(UiRect item) => item.Parts.Of(item.Object).Item is { Enabled: true } wish ? wish.Grow : 0;

    /// <summary>
    /// Swapping twice restores the value, so it converts both ways.
    /// </summary>
    private Vector2 Turned(Vector2 value) => IsRow ? value : new Vector2(value.Y, value.X);
}

public class Row : LineLayout
{
    private protected override bool IsRow => true;
}

public class Column : LineLayout
{
    private protected override bool IsRow => false;
}
