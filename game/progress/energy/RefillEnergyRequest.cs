/*
 * Pays through the base class, then sets the energy to its maximum locally. The provider is
 * updated before the message goes out, because the energy widget rereads the provider when it
 * hears of the refill.
 */
using Tuppets.Shop;

namespace Tuppets.Progress;

/// <summary>Fills the energy up for crystals.</summary>
public class RefillEnergyRequest(IBasePrice price, IEnergyProvider energyProvider) : BasePaymentRequest<RefillEnergyRequest>(price, 1)
{
    public const string BUY_OPTION = "refill_energy_base";

    public override string CommandName => "buyRefillEnergy";

    protected override void ExecuteCommand()
    {
        base.ExecuteCommand();
        var full = energyProvider.EnergyInfo.MaxEnergy;
        energyProvider.UpdateEnergy(new EnergyInfo { Energy = full, MaxEnergy = full });
        MessageBus.Publish(new RefillEnergyMessage(this, energyProvider.EnergyInfo));
    }
}
