namespace Tuppets.Core;

/// <summary>The entity covers other cells than before, relative to its anchor.</summary>
public sealed class EntityDeformedMessage(object sender, GameEntity entity, IReadOnlyCollection<Cell> oldOccupiedCells) : MessageBase(sender)
{
    public GameEntity Entity { get; } = entity;

    /// <summary>Valid only while the message is being delivered.</summary>
    public IReadOnlyCollection<Cell> OldOccupiedCells { get; } = oldOccupiedCells;
}
