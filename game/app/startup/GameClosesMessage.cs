using Tuppets.Core;

namespace Tuppets.App;

/// <summary>The player closes the game. What is still under way can be settled now, and is saved.</summary>
public class GameClosesMessage(object sender) : MessageBase(sender);
