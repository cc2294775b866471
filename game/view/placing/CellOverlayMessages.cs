using Tuppets.Core;

namespace Tuppets.View;

// Each replaces what was shown of its kind; without cells nothing of it stays.

/// <summary>Where something may stand.</summary>
public sealed class ShowValidCellsMessage(object sender, IEnumerable<Cell> cells) : IMessage
{
    public object? Sender { get; } = sender;

    public IEnumerable<Cell> Cells { get; } = cells;
}

/// <summary>Where something may not stand.</summary>
public sealed class ShowInvalidCellsMessage(object sender, IEnumerable<Cell> cells) : IMessage
{
    public object? Sender { get; } = sender;

    public IEnumerable<Cell> Cells { get; } = cells;
}

/// <summary>The ground on which something has to stay.</summary>
public sealed class ShowValidAreaCellsMessage(object sender, IEnumerable<Cell> cells) : IMessage
{
    public object? Sender { get; } = sender;

    public IEnumerable<Cell> Cells { get; } = cells;
}

/// <summary>Arrows around the cells; a tap on one moves the thing by one step.</summary>
public sealed class ShowMoveArrowsMessage(object sender, IEnumerable<Cell> cells, ShowMoveArrowsMessage.Direction directions) : IMessage
{
    [Flags]
    public enum Direction
    {
        None = 0,
        East = 1,
        South = 2,
        West = 4,
        North = 8,
    }

    public object? Sender { get; } = sender;

    public IEnumerable<Cell> Cells { get; } = cells;

    public Direction Directions { get; } = directions;
}
