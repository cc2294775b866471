using Tuppets.Core;

namespace Tuppets.Park;

/// <summary>The player has added an object to the park.</summary>
public sealed class GameEntityBuiltMessage(object sender, GameEntity gameEntity) : GameEntityMessage(sender, gameEntity);
