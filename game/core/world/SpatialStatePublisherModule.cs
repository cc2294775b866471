/*
 * Passes the calls that SpatialModuleBase makes to the listeners of an entity on to the message
 * bus, each with this module, the entity and the cells occupied before.
 */
using System.Threading;

namespace Tuppets.Core;

/// <summary>Publishes the moves, flips and deformations of its entity.</summary>
public class SpatialStatePublisherModule : IGameEntityModule, ISpatialStateListener
{
    /// <summary>
    /// Debugging finds this by reflection, so it has to stay a public static field of this name.
    /// </summary>
    public static int InstanceCount;

    private readonly IMessageBus _messageBus;

    public SpatialStatePublisherModule(IMessageBus messageBus)
    {
        _messageBus = messageBus;
        Interlocked.Increment(ref InstanceCount);
    }

    /// <summary>
    /// Runs on the finalizer thread, hence Interlocked. The count falls only once the garbage
    /// collector has finalized the module.
    /// </summary>
    ~SpatialStatePublisherModule() => Interlocked.Decrement(ref InstanceCount);

    public virtual GameEntity Owner { get; set; } = null!;

    public virtual void OnSpatialMoved(Cell old, Cell @new, IReadOnlyCollection<Cell> oldOccupiedCells) =>
        _messageBus.Publish(new EntityMovedMessage(this, Owner, old, @new, oldOccupiedCells));

    public virtual void OnSpatialFlipped(IReadOnlyCollection<Cell> oldOccupiedCells) =>
        _messageBus.Publish(new EntityFlippedMessage(this, Owner, oldOccupiedCells));

    public virtual void OnDeformed(IReadOnlyCollection<Cell> oldOccupiedCells) =>
        _messageBus.Publish(new EntityDeformedMessage(this, Owner, oldOccupiedCells));
}
