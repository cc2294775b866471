/*
 * Published by PauseGame after game time has been set running again.
 */
using Tuppets.Core;

namespace Tuppets.App;

public class GameResumedMessage(object sender) : MessageBase(sender);
