using System.Numerics;

namespace Engine;

public enum GridCorner
{
    UpperLeft,
    UpperRight,
    LowerLeft,
    LowerRight,
}

public enum GridAxis
{
    Horizontal,
    Vertical,
}

/// <summary>Children in cells of one size, row by row or column by column.</summary>
public class Grid : LayoutGroup
{
    /// <summary>Size of a cell; a part that is 0 is taken from the first child.</summary>
    public Vector2 CellSize { get; set; }

    public Vector2 Spacing { get; set; }

    /// <summary>Spacing in both directions at once.</summary>
    [NotCopied]
    public float Gap
    {
        get => Spacing.X;
        set => Spacing = new Vector2(value);
    }

    /// <summary>Number of columns; 0: as many as fit.</summary>
    public int Columns { get; set; }

    /// <summary>Number of rows, where the columns are not given; 0: as many as fit.</summary>
    public int Rows { get; set; }

    /// <summary>Makes the cells so wide that the columns fill the room.</summary>
    public bool Stretches { get; set; }

    public GridCorner StartCorner { get; set; }

    public GridAxis StartAxis { get; set; }

    protected Vector2 Cell
    {
        get
        {
            var first = Items.Count > 0 ? Items[0].Size : Vector2.Zero;
            var width = Stretches && Columns > 0 ? (Room.X - (Spacing.X * (Columns - 1))) / Columns : CellSize.X > 0 ? CellSize.X : first.X;
            return new Vector2(width, CellSize.Y > 0 ? CellSize.Y : first.Y);
        }
    }

    protected override Vector2 Measure()
    {
        var (columns, rows) = Count();
        return Items.Count == 0 ? Vector2.Zero : ((Cell + Spacing) * new Vector2(columns, rows)) - Spacing;
    }

    protected override void Place()
    {
        var (columns, rows) = Count();
        var cell = Cell;
        var step = cell + Spacing;
        var start = (Room - ((step * new Vector2(columns, rows)) - Spacing)) * AlignShare;
        for (var i = 0; i < Items.Count; i++)
        {
            var (column, row) = StartAxis == GridAxis.Horizontal ? (i % columns, i / columns) : (i / rows, i % rows);
            if (StartCorner is GridCorner.UpperRight or GridCorner.LowerRight)
                column = columns - 1 - column;
            if (StartCorner is GridCorner.LowerLeft or GridCorner.LowerRight)
                row = rows - 1 - row;
            if (Items[i].Size != cell)
                Items[i].Size = cell;
            Put(Items[i], start.X + (column * step.X), start.Y + (row * step.Y));
        }
    }

    private (int Columns, int Rows) Count()
    {
        var count = Math.Max(1, Items.Count);
        if (Columns > 0)
        {
            // Columns that stay empty count nothing where the cells have a size of their own.
            return (Stretches ? Columns : Math.Min(Columns, count), (count + Columns - 1) / Columns);
        }
        if (Rows > 0)
            return ((count + Rows - 1) / Rows, Math.Min(Rows, count));
        var fitting = (Room + Spacing + new Vector2(0.01f)) / Vector2.Max(Cell + Spacing, Vector2.One);
        if (StartAxis == GridAxis.Horizontal)
        {
            var columns = Math.Clamp((int)fitting.X, 1, count);
            return (columns, (count + columns - 1) / columns);
        }
        var rows = Math.Clamp((int)fitting.Y, 1, count);
        return ((count + rows - 1) / rows, rows);
    }
}
