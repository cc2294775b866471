using Tuppets.Core;

namespace Tuppets.App;

/// <summary>The player closes the game, turns to another window or logs in anew. What is still under way can be settled now, and is saved.</summary>
public class PlayerLeavesMessage(object sender) : MessageBase(sender);
