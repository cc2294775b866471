using Tuppets.Park;
using Tuppets.Villagers;

namespace Tuppets.Buildings;

/// <summary>A building as its stages see it.</summary>
public interface IUpgradable
{
    string Id { get; }

    /// <summary>The stage is finished: the building gets what it brings.</summary>
    void ApplyBoni(VOUpgrade upgrade);

    WorkingPlaceType UpgradeWorkingPlaceType { get; }

    /// <summary>0 before the first one.</summary>
    int UpgradeStage { get; }

    BuildingType? BuildingType { get; }
}
