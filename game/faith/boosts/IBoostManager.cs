using Tuppets.Villagers;

namespace Tuppets.Faith;

/// <summary>What the player has earned that makes work quicker.</summary>
public interface IBoostManager
{
    /// <summary>The share of the usual time that work of this kind takes; 1 without a boost.</summary>
    float GetBoostForWorkingPlace(WorkingPlaceType workingPlace);
}
