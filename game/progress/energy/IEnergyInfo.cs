/*
 * Pairs the current energy with its maximum; both can be written.
 */
namespace Tuppets.Progress;

public interface IEnergyInfo
{
    float Energy { get; set; }

    float MaxEnergy { get; set; }
}
