using Tuppets.Core;
using Tuppets.Park;

namespace Tuppets.View;

/// <summary>The player picks an object up to put it elsewhere.</summary>
public sealed class MoveEntityStartedMessage(object sender, GameEntity gameEntity) : GameEntityMessage(sender, gameEntity);
