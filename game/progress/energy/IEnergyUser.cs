namespace Tuppets.Progress;

public enum UseEnergyAllowance
{
    Allowed = 0,
    WarehouseFull = 1,
    HigherEvoRequired = 2,

    /// <summary>Nothing is said about it.</summary>
    DefaultNotAllowed = 3,
    WorkerAssigned = 4,
}

public enum EnergyEffects
{
    None = 0,
    Hammer = 1,
}

/// <summary>What the player can spend energy on.</summary>
public interface IEnergyUser
{
    float EnergyNeeded { get; }

    UseEnergyAllowance MayUseEnergy { get; }

    EnergyEffects UsageEffect { get; }

    int RequiredEvoLevel { get; }

    /// <summary>The energy is spent.</summary>
    void EnergyUsed(float energyBefore, float energyNeeded);

    void PlaySoundEffect();

    /// <summary>Tapped, whatever comes of it.</summary>
    void OnEnergyClick();
}
