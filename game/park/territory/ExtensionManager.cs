/*
 * Tracks which cells of the grid are open and serves the extension records with their costs.
 * Rectangles come from Load and records from the remote call, and the service is initialized once
 * both are there, in either order. SetPark creates the map for a park and has to run before
 * UnlockArea, which writes it; IsPositionUnlocked and GetAccessibleBounds read it. When a
 * ParkExtendedMessage arrives in the own park, the area is opened and new respawn waits begin.
 * Ownership itself is read from the park data, not from the map.
 */
using System.Globalization;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Progress;

namespace Tuppets.Park;

/// <summary>The ground of the park on screen: which cells are the player's, and what more ground costs.</summary>
public partial class ExtensionManager : InitializableService, IExtensionManager, IGraphLoader
{
    private const int Size = PathNetwork.Width;

    private readonly ExtensionService _extensionService;
    private readonly IProductManager _productManager;
    private readonly Rectangle2D _accessibleBounds = new(0, 0, 0, 0, 0, 1);
    private List<ExtensionDef>? _definitions;
    private List<VOParkExtension>? _extensions;
    /// <summary>
    /// One byte for each cell, 1 for open and 0 for locked, and null until SetPark. Cell (x, y)
    /// lies at x * Size + y, so (2, 3) is at 2 * Size + 3 and cells with the same x are neighbours.
    /// </summary>
    private byte[]? _map;
    private IParkManager? _parkManager;

    public ExtensionManager(
        IMessageBus bus, ExtensionService extensionService, IProductManager productManager, ITaskFactory taskFactory)
        : base(bus)
    {
        _extensionService = extensionService;
        _productManager = productManager;
        RegisterTasks(taskFactory);
    }

    public override int PriorityNum => 3;

    public override InitPriority Priority => InitPriority.PreInit;

    /// <summary>Costs are looked up in the catalogue.</summary>
    protected override IEnumerable<IInitializable> Dependencies => [_productManager];

    private static IInstanceManager Parks => ServiceLocator.Get<IInstanceManager>();

    private IEnumerable<VOParkExtension> Extensions => _extensions ?? [];

    /// <summary>
    /// Kept after the first use. SetPark replaces it, otherwise ownership would still be answered
    /// from the park shown before.
    /// </summary>
    private IParkManager ParkManager => _parkManager ??= Parks.Current.ParkManager;

    /// <summary>Reads the rectangles of a content manifest.</summary>
    public void Load(IGraphSerializer element)
    {
        _definitions ??= [];
        foreach (var extension in element.GetChildNodes("extension"))
        {
            var id = extension.GetAttribute("id", "");
            var rect = extension.GetChildNode("rect") ?? throw new FormatException($"The extension '{id}' has no ground.");
            // A rectangle loaded later replaces an earlier one with the same id, so several
            // manifests can add to one list without duplicates.
            _definitions.RemoveAll(known => known.Id == id);
            _definitions.Add(new ExtensionDef
            {
                Id = id,
                Position = new Point2D(Number("x"), Number("y")),
                Width = Number("width"),
                Height = Number("height"),
            });

            int Number(string attribute) => int.Parse(rect.GetAttribute(attribute, ""), CultureInfo.InvariantCulture);
        }
        // Finishes the initialization if the records came first; otherwise OnExtensions does it.
        // The |= keeps a value that is already true.
        IsInitializedSelf |= _extensions != null;
    }

    public IParkExtension? GetExtension(MongoId extensionId) => _extensions?.Find(extension => extension.id.Equals(extensionId));

    public bool HasUserExtension(string extensionId) => ParkManager.ParkData?.UnlockedExtensions.Contains(extensionId) == true;

    public IEnumerable<IParkExtension> GetUserExtensions() => Extensions.Where(extension => HasUserExtension(extension.id));

    public bool IsPositionUnlocked(int x, int y)
    {
        // The cast turns a negative number into a very large one (-1 becomes 4294967295), so one
        // comparison checks both ends of the range.
        if ((uint)x >= Size || (uint)y >= Size)
            throw new ArgumentOutOfRangeException(nameof(x), $"({x}, {y}) lies outside the grid.");
        return _map != null && _map[x * Size + y] == 1;
    }

    public ExtensionDef GetExtensionDef(MongoId id) => _definitions?.Find(definition => id == definition.Id) ?? throw new KeyNotFoundException($"No ground is defined for {id}.");

    /// <summary>
    /// Takes the first rectangle that is both owned and around the cell. Locked cells and cells
    /// outside the rectangles get "Level01", which therefore has to be defined, or the lookup
    /// throws.
    /// </summary>
    public ExtensionDef GetDefContainingPosition(int x, int y) =>
        _definitions?.Find(definition => HasUserExtension(definition.Id) && definition.Contains(x, y)) ?? GetExtensionDef("Level01");

    /// <summary>
    /// Measures only the row and the column through (x, y), from the first open cell to the last;
    /// locked gaps in between are not noticed. If x runs from 3 to 7 on that row, the result has X
    /// 3 and width 4.
    /// </summary>
    public Rectangle2D? GetAccessibleBounds(int x, int y)
    {
        if (_map is not { } map || (uint)x >= Size || (uint)y >= Size)
            return null;
        var (minX, minY) = (0, 0);
        var (maxX, maxY) = (Size - 1, Size - 1);
        while (minX < Size && map[minX * Size + y] == 0)
            minX++;
        while (minY < Size && map[x * Size + minY] == 0)
            minY++;
        // Gives up if the row or the column has no open cell. Beyond this point both have one,
        // which is what stops the two loops below.
        if (minX == Size || minY == Size)
            return null;
        while (map[maxX * Size + y] == 0)
            maxX--;
        while (map[x * Size + maxY] == 0)
            maxY--;
        // Distances between the outermost cells, not their count.
        return _accessibleBounds.Reset(minX, minY, maxX - minX, maxY - minY, 0, 1);
    }

    public void SetPark(IPark park)
    {
        _parkManager = Parks.Current.ParkManager;
        // A fresh map starts with all cells locked, so nothing of the previous park stays open.
        _map = new byte[Size * Size];
        foreach (var id in park.UnlockedExtensions)
            Guard.Run($"the ground of {id}", () => UnlockArea(id));
    }

    public void UnlockArea(MongoId extensionId)
    {
        var area = GetExtensionDef(extensionId);
        // Checked before writing, because the map is one flat array: a height that is one cell too
        // great would open the first cell of the next x instead of failing.
        if (area.Position.X < 0 || area.Position.Y < 0 || area.Position.X + area.Width > Size || area.Position.Y + area.Height > Size)
            throw new ArgumentOutOfRangeException(nameof(extensionId), $"{area.Id} reaches beyond the park.");
        // One fill for each x is enough, as its cells lie side by side.
        for (var x = area.Position.X; x < area.Position.X + area.Width; x++)
            Array.Fill(_map!, (byte)1, x * Size + area.Position.Y, area.Height);
    }

    public IEnumerable<VOMaterialSupplierRespawnInfo> GetMaterialSupplierRespawnInfos() => GetRespawnInfos(ParkManager);

    public IEnumerable<VOMaterialSupplierRespawnInfo> GetMaterialSupplierRespawnInfosForUser() => GetRespawnInfos(Parks.Own.ParkManager);

    /// <summary>Rules that are new with the latest ground start with a full wait.</summary>
    public void UpdateMaterialSupplierRespawnRemainings() => StartRespawns(GetMaterialSupplierRespawnInfos(), ParkManager);

    protected override void InitializeSelf()
    {
        AddSubscribtionForCleanup(_bus.Subscribe<ParkExtendedMessage>(OnParkExtended));
        _extensionService.getExtensions.Call(
            OnExtensions,
            error => Logger.Log("[ParkExtensions]Error during getExtensions: " + error.message, LogLevel.Error));
    }

    /// <summary>
    /// The rectangles stay, so a new initialization waits for the records alone.
    /// </summary>
    protected override void DeInitializeSelf()
    {
        _extensions = null;
        _pending.Clear();
    }

    private void OnExtensions(List<VOParkExtension>? extensions)
    {
        // The order by level matters to GetRespawnInfos, which takes the last owned entry and so
        // the rules of the highest level. A null answer becomes an empty list.
        _extensions = [.. (extensions ?? []).OrderBy(extension => extension.EvoLevel)];
        // The records name products by id only. The template is attached here, and the price panel
        // and the purchase leave out costs without one.
        foreach (var cost in _extensions.SelectMany(extension => extension.Cost ?? []))
            cost.Product = _productManager.GetTemplate(cost.ProductId);
        IsInitializedSelf = _definitions != null;
    }

    private void OnParkExtended(ParkExtendedMessage message)
    {
        // During a visit the map is the friend's; the return makes the own one anew.
        if (Parks.IsOwn)
        {
            UnlockArea(message.ExtensionId);
            UpdateMaterialSupplierRespawnRemainings();
        }
    }

    private static void StartRespawns(IEnumerable<VOMaterialSupplierRespawnInfo> rules, IParkManager parkManager)
    {
        // TryAdd leaves a wait that is already running alone: a supplier with 20 remaining keeps
        // 20, and one not yet listed gets its full ChargeTime. This can therefore run at the
        // purchase and again when the ground opens.
        foreach (var rule in parkManager.ParkData == null ? [] : rules)
            parkManager.ParkData!.MaterialSupplierRespawnRemainings.TryAdd(rule.MaterialSupplierId, new VOMaterialSupplierRespawnRemaining { Remaining = rule.ChargeTime });
    }

    // Ground that was just paid for counts already, as it does for the server.
    private IEnumerable<VOMaterialSupplierRespawnInfo> GetRespawnInfos(IParkManager parkManager) =>
        Extensions.LastOrDefault(extension => parkManager.ParkData?.UnlockedExtensions.Contains(extension.id) == true
            || (parkManager == Parks.Own.ParkManager && _pending.Contains(extension.id)))?.RespawnInfos ?? [];
}
