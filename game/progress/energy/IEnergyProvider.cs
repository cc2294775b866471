namespace Tuppets.Progress;

/// <summary>The player's energy, which the game shows as mana.</summary>
public interface IEnergyProvider
{
    /// <summary>Always the same object; it changes as energy comes and goes.</summary>
    IEnergyInfo EnergyInfo { get; }

    /// <returns>False, and nothing is spent, when there is too little.</returns>
    bool UseEnergy(float amount);

    void UpdateEnergy(IEnergyInfo energyInfo);

    /// <summary>Offers the player to fill up for crystals.</summary>
    void RefillEnergy();
}
