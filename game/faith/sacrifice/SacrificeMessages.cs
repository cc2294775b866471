/*
 * Carries the slot that a command has just started or reset, so listeners already read its new
 * state.
 */
using Tuppets.Core;

namespace Tuppets.Faith;

public class SacrificeStartedMessage(object sender, ISacrificeSlot slot) : MessageBase(sender)
{
    public ISacrificeSlot Slot { get; } = slot;
}

public class SacrificeCanceledMessage(object sender, ISacrificeSlot slot) : MessageBase(sender)
{
    public ISacrificeSlot Slot { get; } = slot;
}
