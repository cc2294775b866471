namespace Tuppets.Animals;

/// <summary>The timed work that runs at an animal.</summary>
public enum AnimalJob
{
    None = 0,
    Collect = 1,
    Tame = 2,
    Loot = 3,
}
