/*
 * Bundles the entities, manager and paths of one park, so that they are handed round together and,
 * through Dispose, the entities and the path network go together.
 */
using Tuppets.Core;

namespace Tuppets.Park;

/// <summary>One loaded park: the player's own, or a friend's during a visit.</summary>
public class Instance(IEntityManager entityManager, IParkManager parkManager, PathNetwork pathNetwork, bool isOwn) : IDisposable
{
    private bool _disposed;

    public bool IsOwn { get; } = isOwn;

    public IEntityManager EntityManager { get; } = entityManager;

    public IParkManager ParkManager { get; } = parkManager;

    public PathNetwork PathNetwork { get; } = pathNetwork;

    public void Dispose() => Dispose(true);

    protected virtual void Dispose(bool explicitCall)
    {
        // A second call does nothing.
        if (_disposed)
            return;
        _disposed = true;
        // The entities go before the path network. The park manager isn't disposed here; its end
        // is a matter of its own DeInitialize.
        if (explicitCall)
        {
            EntityManager.Dispose();
            PathNetwork.Dispose();
        }
    }
}
