using Tuppets.Core;

namespace Tuppets.Progress;

/// <summary>The energy was filled up to its maximum.</summary>
public class RefillEnergyMessage(object sender, IEnergyInfo energyInfo) : MessageBase(sender)
{
    public IEnergyInfo EnergyInfo { get; } = energyInfo;
}
