using Tuppets.Core;
using Tuppets.Park;

namespace Tuppets.View;

/// <summary>The player has tapped or held an entity, and none of its modules had anything to do with that.</summary>
public sealed class UnansweredTapMessage(object sender, GameEntity gameEntity) : GameEntityMessage(sender, gameEntity);
