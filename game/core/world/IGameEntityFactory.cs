/*
 * Creates entities from template names, one for each call to CreateEntity.
 */
namespace Tuppets.Core;

public interface IGameEntityFactory
{
    GameEntity CreateEntity(string templatename);
}
