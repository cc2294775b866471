namespace Tuppets.Core;

// Moving, flipping and turning: in place, as a copy, and into another set.
public sealed partial class CellSet
{
    // Shared by all sets and empty between calls, so that changing a set in place allocates nothing.
    [ThreadStatic]
    private static List<Cell>? _copyHelper;

    public void Translate(int tx, int ty, int tz)
    {
        foreach (var cell in TakeCells())
            _cells.Add(cell.Translated(tx, ty, tz));
        _copyHelper!.Clear();
    }

    public CellSet Translated(int tx, int ty, int tz)
    {
        var copy = Clone();
        copy.Translate(tx, ty, tz);
        return copy;
    }

    public void TranslatedCopyTo(int tx, int ty, CellSet target, int tz)
    {
        target.Clear();
        foreach (var cell in _cells)
            target._cells.Add(cell.Translated(tx, ty, tz));
    }

    /// <summary>Exchanges X and Y of every cell.</summary>
    public void Flip()
    {
        foreach (var cell in TakeCells())
            _cells.Add(cell.Flipped());
        _copyHelper!.Clear();
    }

    public CellSet Flipped()
    {
        var copy = Clone();
        copy.Flip();
        return copy;
    }

    public void FlippedCopyTo(CellSet target)
    {
        target.Clear();
        foreach (var cell in _cells)
            target._cells.Add(cell.Flipped());
    }

    public void RotateAround(float centerX, float centerY, double rad)
    {
        foreach (var cell in TakeCells())
            _cells.Add(cell.RotatedAround(centerX, centerY, rad));
        _copyHelper!.Clear();
    }

    public CellSet RotatedAround(float centerX, float centerY, double rad)
    {
        var copy = Clone();
        copy.RotateAround(centerX, centerY, rad);
        return copy;
    }

    public void RotatedAroundCopyTo(float centerX, float centerY, double rad, CellSet target)
    {
        target.Clear();
        foreach (var cell in _cells)
            target._cells.Add(cell.RotatedAround(centerX, centerY, rad));
    }

    private List<Cell> TakeCells()
    {
        var cells = _copyHelper ??= [];
        // Left over when a cell of an earlier change lay beyond the limit.
        cells.Clear();
        foreach (var cell in _cells)
            cells.Add(cell);
        Clear();
        return cells;
    }
}
