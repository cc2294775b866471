using Tuppets.Core;

namespace Tuppets.Park;

public static class HollbekExtensions
{
    /// <summary>Whether there is a house in which nobody lives.</summary>
    public static bool HasEnoughLivingPlaces(this IEntityManager entityManager) => entityManager.GetEntitiesOfType(GameEntityTypeDrask.BUILDINGS)
        .Select(entity => entity.GetModule<BuildingDataProvider>())
        .Any(building => building?.BuildingType == BuildingType.POPULATION && building.Data.FamilyInfo is not { Employees.Count: > 0 });
}
