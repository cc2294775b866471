using Tuppets.Core;

namespace Tuppets.Park;

/// <summary>Finds company for whoever has nothing to do.</summary>
public static class GatheringPlaces
{
    // Whoever rests further away is missed in the village.
    private const int MostCells = 45;

    /// <summary>
    /// The first fire with room; once all are full, the nearest other place where one can rest. A fire whose picture is still to come
    /// has no seats yet: it is waited for.
    /// </summary>
    public static GatheringPlaceModule? FindGatheringPlace(this IEntityManager entities, Cell from)
    {
        var (nearest, least, isFireToCome) = ((GatheringPlaceModule?)null, MostCells, false);
        foreach (var building in entities.GetEntitiesOfType(GameEntityTypeDrask.BUILDINGS))
        {
            if (FindRoom(building) is { } place and not RestingPlaceModule)
                return place;
            isFireToCome |= IsFireToCome(building);
            Consider(building);
        }
        if (isFireToCome)
            return null;
        foreach (var decoration in entities.GetEntitiesOfType(GameEntityTypeDrask.DECORATIONS))
            Consider(decoration);
        return nearest;

        void Consider(GameEntity entity)
        {
            var cell = entity.Spatial.Cell;
            var away = Math.Abs(cell.X - from.X) + Math.Abs(cell.Y - from.Y);
            if (away < least && FindRoom(entity) is { } place)
                (nearest, least) = (place, away);
        }
    }

    private static GatheringPlaceModule? FindRoom(GameEntity entity) =>
        entity.CurrentState != GameEntityState.Placing && entity.GetModule<GatheringPlaceModule>() is { } place && place.HasPlace() ? place : null;

    private static bool IsFireToCome(GameEntity entity) =>
        entity.CurrentState != GameEntityState.Placing && entity.GetModule<GatheringPlaceModule>() is { } place and not RestingPlaceModule && !place.GetAnimationSpots().Any();
}
