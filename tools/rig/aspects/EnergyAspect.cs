/*
 * Checks current energy to within 0.01, a missing server value counting as 0, and the maximum
 * through the general comparison.
 */
using Tuppets.Progress;

namespace Tuppets.Tools;

/// <summary>The player's energy.</summary>
public sealed class EnergyAspect : IAspect
{
    public void Compare(Sides sides)
    {
        var energy = sides.Game.Get<IEnergyProvider>().EnergyInfo;
        sides.Near("energy.current", energy.Energy, sides.User["energy"], by: 0.01);
        sides.Same("energy.max", energy.MaxEnergy, sides.User["max_energy"]);
    }
}
