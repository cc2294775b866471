namespace Tuppets.Core;

public sealed class EntityFlippedMessage(object sender, GameEntity entity, IReadOnlyCollection<Cell> oldOccupiedCells) : MessageBase(sender)
{
    public GameEntity Entity { get; } = entity;

    /// <summary>Valid only while the message is being delivered.</summary>
    public IReadOnlyCollection<Cell> OldOccupiedCells { get; } = oldOccupiedCells;
}
