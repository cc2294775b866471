namespace Tuppets.Core;

/// <summary>The old cells may be read only during the call: the next change fills the same list again.</summary>
public interface ISpatialStateListener
{
    void OnSpatialMoved(Cell old, Cell @new, IReadOnlyCollection<Cell> oldOccupiedCells);

    void OnSpatialFlipped(IReadOnlyCollection<Cell> oldOccupiedCells);

    void OnDeformed(IReadOnlyCollection<Cell> oldOccupiedCells);
}
