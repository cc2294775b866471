using Tuppets.Core;

namespace Tuppets.Progress;

public class EnergyUsedMessage(object sender) : MessageBase(sender);

public class NotEnoughEnergyMessage(object sender) : MessageBase(sender);

/// <summary>The player has tried to spend energy on something that takes none.</summary>
public class EnergyModeInvalidTargetMessage(object sender, GameEntity target) : MessageBase(sender)
{
    public GameEntity Target { get; } = target;
}

/// <summary>The love spell has made a couple and can be put away.</summary>
public class LoveSpellUsedMessage(object sender) : MessageBase(sender);
