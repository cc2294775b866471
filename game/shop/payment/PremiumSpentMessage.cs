using Tuppets.Core;

namespace Tuppets.Shop;

/// <summary>The player has spent crystals.</summary>
public class PremiumSpentMessage(object sender, int amount) : MessageBase(sender)
{
    public int Amount { get; } = amount;
}
