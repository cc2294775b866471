using Tuppets.Core;

namespace Tuppets.Tutorial;

/// <summary>The player tried something else than what the tutorial asks for: its hint draws attention to itself.</summary>
public sealed class AnimateHintMessage(object sender) : MessageBase(sender);
