/*
 * Answers the extension manager's questions from a list of rectangles in Defs and the ids of the
 * open ones in Unlocked. Tests fill both through Add or replace the open ids through SetPark, and
 * the queries about the user's ground match the two by id.
 */
using Tuppets.Core;
using Tuppets.Items;

namespace Tuppets.Park.Tests;

/// <summary>Ground of rectangles that a test lays out.</summary>
internal sealed class TestTerritory : IExtensionManager
{
    public readonly List<ExtensionDef> Defs = [];
    public readonly HashSet<string> Unlocked = [];
    public readonly List<VOMaterialSupplierRespawnInfo> RespawnInfos = [];

    /// <summary>
    /// Returns itself so that calls can be chained; their order is the order in which Defs is
    /// searched.
    /// </summary>
    public TestTerritory Add(string id, int x, int y, int width, int height, bool unlocked = true)
    {
        Defs.Add(new ExtensionDef { Id = id, Position = new Point2D(x, y), Width = width, Height = height });
        if (unlocked)
            Unlocked.Add(id);
        return this;
    }

    public IParkExtension? GetExtension(MongoId extensionId) => null;

    public void ExtendPark(IExtensionBuilding building)
    {
    }

    public bool HasUserExtension(string extensionId) => Unlocked.Contains(extensionId);

    /// <summary>
    /// Goes through Defs, so an unlocked id without a rectangle is not listed, although
    /// HasUserExtension confirms it.
    /// </summary>
    public IEnumerable<IParkExtension> GetUserExtensions() => Defs.Where(def => Unlocked.Contains(def.Id)).Select(def => new Extension(def.Id));

    public bool IsPositionUnlocked(int x, int y) => Defs.Exists(def => Unlocked.Contains(def.Id) && def.Contains(x, y));

    public ExtensionDef GetExtensionDef(MongoId id) => Defs.First(def => id == def.Id);

    /// <summary>
    /// Pays no heed to locks. Where rectangles overlap, the first one added wins, and a position
    /// outside all of them throws.
    /// </summary>
    public ExtensionDef GetDefContainingPosition(int x, int y) => Defs.First(def => def.Contains(x, y));

    /// <summary>None: the view may go anywhere.</summary>
    public Rectangle2D? AccessibleBounds { get; set; }

    public Rectangle2D? GetAccessibleBounds(int x, int y) => AccessibleBounds;

    public void SetPark(IPark park)
    {
        Unlocked.Clear();
        Unlocked.UnionWith(park.UnlockedExtensions);
    }

    public IEnumerable<VOMaterialSupplierRespawnInfo> GetMaterialSupplierRespawnInfos() => RespawnInfos;

    public IEnumerable<VOMaterialSupplierRespawnInfo> GetMaterialSupplierRespawnInfosForUser() => RespawnInfos;

    private sealed class Extension(string id) : IParkExtension
    {
        public MongoId id { get; } = id;

        public IEnumerable<IProductCostEntry> Cost => [];

        public int EnergyCost => 0;

        public int EvoLevel => 0;

        public List<VOMaterialSupplierRespawnInfo> RespawnInfos => [];
    }
}
