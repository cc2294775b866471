using Tuppets.Core;

namespace Tuppets.View;

/// <summary>The rules for where an object may stand. Every object that the player can put down or move has exactly one.</summary>
public interface IPlacableModule
{
    /// <summary>The cells on which it may not stand now; none: it may stay.</summary>
    IEnumerable<Cell> GetInvalidCells(out IEnumerable<NotPlacableReason> reasons);

    IEnumerable<Cell> GetOccupiedCells();

    /// <param name="invalidCells">None: all cells that it covers are good.</param>
    IEnumerable<Cell> GetValidCells(IEnumerable<Cell>? invalidCells);

    /// <summary>The ground on which it has to stay, without what it covers now; none when it may stand anywhere.</summary>
    IEnumerable<Cell>? GetValidAreaCells();

    /// <summary>It is back where it was.</summary>
    void PlacementCanceled();

    /// <summary>It stays where it is.</summary>
    void PlacementCommit();
}
