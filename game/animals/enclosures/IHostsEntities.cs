using Tuppets.Core;
using Tuppets.Park;

namespace Tuppets.Animals;

/// <summary>A module that takes other entities in.</summary>
public interface IHostsEntities
{
    GameEntity Owner { get; }

    /// <summary>All of a park.</summary>
    static IHostsEntities[] In(Instance park) =>
        [.. park.EntityManager.GetEntitiesOfRendererLayer(SilentEntityManager.LAYER_GAME_OBJECT).SelectMany(entity => entity.GetModules<IHostsEntities>())];

    bool CanHost(GameEntity entity);

    bool HasActualSpaceFor(GameEntity entity);

    /// <summary>It would, if it had room.</summary>
    bool CanHostType(GameEntity entity);

    /// <summary>The player is to be shown that it can't.</summary>
    bool ShowRedArrowFor(GameEntity entity);
}
