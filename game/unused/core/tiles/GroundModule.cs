/*
 * Holds two material names for its entity, both null until set, and counts the instances.
 */
using System.Threading;

namespace Tuppets.Core;

/// <summary>The materials of a piece of ground.</summary>
public class GroundModule : IGameEntityModule
{
    public static int InstanceCount;

    public GroundModule() => Interlocked.Increment(ref InstanceCount);

    /// <summary>
    /// The count drops at finalization, not when the module is removed from its entity.
    /// </summary>
    ~GroundModule() => Interlocked.Decrement(ref InstanceCount);

    public GameEntity Owner { get; set; } = null!;

    public string? MaterialName { get; set; }

    public string? TransitionMaterialName { get; set; }
}
