/*
 * Reports that an entity changed its place: the cell before, the cell after and the cells it
 * covered before the change.
 */
namespace Tuppets.Core;

public sealed class EntityMovedMessage(object sender, GameEntity entity, Cell old, Cell @new, IReadOnlyCollection<Cell> oldOccupiedCells)
    : MessageBase(sender)
{
    public GameEntity Entity { get; } = entity;

    public Cell Old { get; } = old;

    public Cell New { get; } = @new;

    /// <summary>Valid only while the message is being delivered.</summary>
    public IReadOnlyCollection<Cell> OldOccupiedCells { get; } = oldOccupiedCells;
}
