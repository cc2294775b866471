/*
 * Signals a tick; it carries nothing but its sender.
 */
using Tuppets.Core;

namespace Tuppets.Park;

public sealed class GameTickMessage(object sender) : MessageBase(sender);
