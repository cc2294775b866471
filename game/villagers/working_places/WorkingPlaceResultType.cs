namespace Tuppets.Villagers;

/// <summary>What work at a place brings.</summary>
public enum WorkingPlaceResultType
{
    None = 0,
    Food = 1,
}
