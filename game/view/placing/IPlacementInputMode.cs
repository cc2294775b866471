using Tuppets.Core;
using Tuppets.Park;

namespace Tuppets.View;

/// <summary>The player looks for a place for something.</summary>
public interface IPlacementInputMode : IInputMode
{
    IEnumerable<Cell> OccupiedCells { get; }

    void Flip();
}

/// <summary>A mode that ends with "yes" or "no": it gets the buttons for that.</summary>
public interface ICommittableInputMode
{
    PlacementButtonProvider? ButtonProvider { set; }

    RemovableResult EntityRemoveable();

    bool CanMoveEntityToCave();

    /// <summary>The player has tapped a "yes" that is switched off.</summary>
    void TellWhyNot();
}

public interface IRotationInputMode
{
    void Rotate(float degree);
}
