/*
 * Caches the cell sets derived from an entity's local cells. Each getter goes through Validated,
 * which compares the entity's spatial revision with the one last used and rebuilds everything
 * together if they differ. Owner must be set before the first read.
 */
using System.Threading;

namespace Tuppets.Core;

/// <summary>Rim, inside and surroundings of an entity's footprint, counted from its anchor. They are worked out when first read after a change.</summary>
public class BorderModule : IGameEntityModule
{
    public static int InstanceCount;

    private TileChunk _chunk = null!;
    private CellSet _rimCells = null!;
    private CellSet _innerCells = null!;
    /// <summary>
    /// No revision has been used yet, so the first read builds the sets.
    /// </summary>
    private int _spatialRevision = -1;
    private CellSet _spotCells = null!;

    public BorderModule() => Interlocked.Increment(ref InstanceCount);

    /// <summary>
    /// Runs on the finalizer thread, hence the interlocked count, which falls only once an instance
    /// is collected.
    /// </summary>
    ~BorderModule() => Interlocked.Decrement(ref InstanceCount);

    public GameEntity Owner { get; set; } = null!;

    public CellSet InnerCells => Validated()._innerCells;

    public CellSet SpotCells => Validated()._spotCells;

    public CellSet RimCells => Validated()._rimCells;

    /// <summary>
    /// A clone, so that callers can't alter the cached chunk.
    /// </summary>
    public TileChunk GetChunk() => Validated()._chunk.clone();

    private BorderModule Validated()
    {
        if (_spatialRevision != Owner.Spatial.StateRevision)
        {
            _chunk = TileChunk.buildFromSet(Owner.Spatial.LocalCells);
            (_rimCells, _innerCells, _spotCells) = (_chunk.getRimCells(), _chunk.getInnerCells(), _chunk.getSpotCells(false));
            // Set last: if building throws, the next read tries again.
            _spatialRevision = Owner.Spatial.StateRevision;
        }
        return this;
    }
}
