/*
 * Lets a module react when its entity gets another manager.
 */
namespace Tuppets.Core;

public interface IGameEntityManagerListener
{
    /// <summary>
    /// Called after the switch: the entity's EntityManager is already the new one.
    /// </summary>
    void OnNewEntityManager(IEntityManager oldValue);
}
