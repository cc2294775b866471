using Tuppets.Core;

namespace Tuppets.App;

/// <summary>The player has left the game for a while, or is about to quit.</summary>
public class GamePausedMessage(object sender) : MessageBase(sender);
