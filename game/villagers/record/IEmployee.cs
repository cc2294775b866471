namespace Tuppets.Villagers;

public interface IEmployee
{
    string Id { get; }

    Gender Gender { get; }

    /// <summary>Multiplies all that the villager learns from now on.</summary>
    void SetXPFactor(float newFactor);
}
