/*
 * Holds the player's energy and announces its changes on the bus. Simulation steps, spending and
 * server data go through SetEnergy, which limits the value and stays silent when nothing changed.
 * Rewards write to the same _energy object directly, because they have to publish even then.
 */
using System.Globalization;
using Tuppets.Core;
using Tuppets.Park;
using Tuppets.Progress;
using Tuppets.Rules;
using Tuppets.Shop;

namespace Tuppets.App;

// The player's energy. It grows with the simulation of the own park.
public partial class UserManager
{
    private readonly EnergyInfo _energy = new();

    public IEnergyInfo EnergyInfo => _energy;

    public void SetEnergy(float energy)
    {
        // The maximum is read from _energy, so it must be up to date before this call.
        var clamped = Renewal.Energy(energy, _energy.MaxEnergy);
        if (clamped == _energy.Energy)
            return;
        _energy.Energy = clamped;
        _bus.Publish(new EnergyChangedMessage(this, _energy));
    }

    public void UpdateEnergy(IEnergyInfo energyInfo)
    {
        // The maximum goes first: SetEnergy measures the new energy against it, and the old one
        // could cut the value wrongly.
        _energy.MaxEnergy = energyInfo.MaxEnergy;
        SetEnergy(energyInfo.Energy);
    }

    /// <summary>
    /// Spends all or nothing: with 5 energy, a use of 5 succeeds, while 6 returns false and changes
    /// nothing.
    /// </summary>
    public bool UseEnergy(float amount)
    {
        if (_energy.Energy < amount)
            return false;
        SetEnergy(_energy.Energy - amount);
        return true;
    }

    public void AdvanceSimulation(ParkState state) => SetEnergy(_energy.Energy + state.EnergyGain);

    public void UpdateSimulation()
    {
    }

    public void RefillEnergy()
    {
        var payments = ServiceLocator.Get<IPaymentManager>();
        var step = payments.GetBuyOption(RefillEnergyRequest.BUY_OPTION).Amount;
        // Worked out once, from the energy at the moment of asking; the popup shows and charges
        // this request.
        var price = new VOPrice(Prices.Energy(_energy.MaxEnergy, _energy.Energy, Const.Get("refill_energy_factor"), step), Currency.Premium);
        var request = new RefillEnergyRequest(price, this);
        request.ShowConfirmationPopup(
            Loca.Get("refill_energy_popup_title"),
            Loca.Get("refill_energy_popup_content"),
            _ =>
            {
                // It may have filled by itself while the player thought it over.
                if (_energy.Energy < _energy.MaxEnergy)
                    payments.ExecuteRequest(request);
            },
            "berateradon",
            null,
            false);
    }

    private void GrantEnergy(Dictionary<string, string> parameters)
    {
        var amount = int.Parse(parameters["amount"], CultureInfo.InvariantCulture);
        // Energy of 95 out of 100 with a reward of 10 ends at 100; the surplus is lost.
        _energy.Energy = Math.Min(_energy.MaxEnergy, _energy.Energy + amount);
        // Widgets celebrate a reward even when there was no room for it.
        _bus.Publish(new EnergyChangedMessage(this, _energy));
    }

    /// <summary>
    /// Publishes RefillEnergyMessage instead of EnergyChangedMessage, so listeners can tell a full
    /// refill from ordinary growth.
    /// </summary>
    private void GrantFullEnergy()
    {
        _energy.Energy = _energy.MaxEnergy;
        _bus.Publish(new RefillEnergyMessage(this, _energy));
    }
}
