/*
 * Creates an entity with a sprite and a spatial module from a template name alone, without record,
 * definition or further modules.
 */
using Tuppets.Core;
using Tuppets.View;

namespace Tuppets.Park;

/// <summary>Builds bare entities: a look and a place, nothing more.</summary>
public class GameEntityFactory : IGameEntityFactory
{
    public GameEntity CreateEntity(string templatename)
    {
        var entity = new GameEntity
        {
            Renderer = new MeshRenderModule(ServiceLocator.Get<IMessageBus>()) { SpriteName = templatename, Layer = SilentEntityManager.LAYER_GAME_OBJECT },
        };
        entity.Spatial = new SpatialModule(entity);
        return entity;
    }
}
