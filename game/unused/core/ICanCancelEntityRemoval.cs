/*
 * Lets an implementer say whether an entity may be removed, and why not.
 */
namespace Tuppets.Core;

public interface ICanCancelEntityRemoval
{
    EntityRemovalCancelResult GetCancelResult();
}
