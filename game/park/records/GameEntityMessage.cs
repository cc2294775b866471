/*
 * Common base of messages about one entity, which is fixed at construction.
 */
using Tuppets.Core;

namespace Tuppets.Park;

public abstract class GameEntityMessage(object sender, GameEntity gameEntity) : MessageBase(sender)
{
    public GameEntity GameEntity { get; } = gameEntity;
}
