using System.Numerics;
using Tuppets.Agents;
using Tuppets.Animals;
using Tuppets.Core;

namespace Tuppets.View;

// Who is meant, where several lie behind each other.
public sealed partial class ParkPicker
{
    /// <summary>
    /// Everybody and everything at a point of the screen, the likeliest first: who has an arrow, then creatures, even when something
    /// hides them and the one furthest behind before the others, then what is seen. An arrow itself counts as what it points at.
    /// </summary>
    public List<GameEntity> EntitiesAt(Vector2 pixel)
    {
        // A sign on the ground is meant itself.
        var seen = Pick(pixel).Select(hit => GameEntityComponent.EntityOf(hit.Object)).TakeWhile(entity => entity != null).OfType<GameEntity>().ToArray();
        var there = seen.Where(entity => entity.HasModule<AgentModule>()).Reverse().Concat(seen).Distinct().ToArray();
        // In a crowd an arrow lies over others: whoever is tapped in the middle is meant all the same.
        var meant = there.Where(EntityHighlightRenderComponent.PointsAt).Concat(there.Take(1)).Select(entity => (Entity: entity, Away: AwayFrom(entity)));
        if (EntityHighlightRenderComponent.FindTargetAt(pixel) is { } arrow)
            meant = meant.Prepend(arrow);
        return [.. meant.OrderBy(one => one.Away).Select(one => one.Entity).Concat(there).Distinct()];

        float AwayFrom(GameEntity entity) =>
            entity.HasModule<AgentModule>() && entity.Picture() is { } shown ? Away(park.MainCamera, pixel, MiddleOf(shown)) : float.PositiveInfinity;
    }
}
