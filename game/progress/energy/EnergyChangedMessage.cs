/*
 * Carries an energy record; the energy widget takes the message only as a signal and rereads the
 * provider.
 */
using Tuppets.Core;

namespace Tuppets.Progress;

public class EnergyChangedMessage(object sender, IEnergyInfo energyInfo) : MessageBase(sender)
{
    public IEnergyInfo EnergyInfo { get; } = energyInfo;
}
