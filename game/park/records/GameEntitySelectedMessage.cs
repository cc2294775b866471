/*
 * Tells that an entity has been selected; the base carries it.
 */
using Tuppets.Core;

namespace Tuppets.Park;

public sealed class GameEntitySelectedMessage(object sender, GameEntity gameEntity) : GameEntityMessage(sender, gameEntity);
