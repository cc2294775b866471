/*
 * Tells its receivers that an entity has been rotated, and which.
 */
using Tuppets.Core;

namespace Tuppets.Park;

public sealed class EntityRotatedMessage(object sender, GameEntity entity) : MessageBase(sender)
{
    public GameEntity Entity { get; } = entity;
}
