/*
 * Picks a plot for a building from a map of the park taken once, in the constructor. The map holds
 * the player's own free land, what is built, the cells before wide buildings, and what grows there
 * with its weight. The public Find first sets plots aside for large pens still to come, then
 * searches with ever looser rules. Since the map isn't updated, a new instance is needed after
 * anything was built.
 */
using Tuppets.Animals;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Park;

namespace Tuppets.Tools;

/// <summary>
/// Chooses where to build: near the fire, over few bushes, with a lane to each neighbour, and never so that a ford or a pass is closed.
/// The few wide meadows are kept for the large pens.
/// </summary>
internal sealed class BuildingGround
{
    // What a cell with a common bush or a rare rock counts for, in cells of distance.
    private const int CommonWeight = 8, RareWeight = 25;

    /// <summary>
    /// The order is a ranking: a pen leaves room for those before it, not for those after.
    /// </summary>
    private static readonly string[] _largePens = ["enclosure_rock", "enclosure_meadow", "enclosure_round_big"];

    private readonly HashSet<(int X, int Y)> _land = [], _built = [], _gateways = [];
    private readonly Dictionary<(int X, int Y), int> _grown = [];
    private readonly PlayedGame _game;
    private readonly Cell _fire;

    public BuildingGround(PlayedGame game)
    {
        var (lands, paths) = (game.Get<IExtensionManager>(), game.Parks.Own.PathNetwork);
        (_game, _fire) = (game, (game.Things("building_campfire").FirstOrDefault() ?? game.Thing(Lore.Circle)).Spatial.CenterCell);
        foreach (var land in lands.GetUserExtensions().Select(land => lands.GetExtensionDef(land.id)))
            _land.UnionWith(FreeCells.Cells(land.Position.X, land.Position.Y, (land.Width, land.Height)));
        _land.RemoveWhere(cell => Cell.GetCell(cell.X, cell.Y, 0) is var ground && (paths.IsCellStaticallyBlocked(ground) || paths.IsCellKeptFree(ground)));
        foreach (var thing in game.Entities.Select(entity => entity.GetModule<ParkObjectDataProvider>()))
        {
            if (thing is { IsHidden: false } and not (AnimalDataProvider or PetsDataProvider))
                Note(thing);
        }
    }

    public Cell? Find(string id)
    {
        var kept = new HashSet<(int X, int Y)>();
        foreach (var pen in _largePens.TakeWhile(pen => !id.EndsWith(pen, StringComparison.Ordinal)))
        {
            var size = FreeCells.SizeOf("construction_" + pen);
            // A pen that stands or is under construction needs no plot. The others get theirs with
            // a margin of one cell, and each avoids the plots already kept.
            if (_game.Things("pen_" + pen).Length + _game.Things("construction_" + pen).Length == 0 && Find(size, kept, false) is { } plot)
                kept.UnionWith(FreeCells.Cells(plot.X - 1, plot.Y - 1, (size.Width + 2, size.Depth + 2)));
        }
        var wanted = FreeCells.SizeOf(id);
        // First with lanes, then without, and at last even on the plots kept for pens.
        return Find(wanted, kept, true) ?? Find(wanted, kept, false) ?? Find(wanted, [], false);
    }

    private void Note(ParkObjectDataProvider thing)
    {
        var cells = thing.Owner.Spatial.OccupiedCells;
        foreach (var cell in cells)
        {
            // Only an idle supplier may be built over, at a price; a busy one blocks like a
            // building.
            if (thing is MaterialSupplierDataProvider { CompletionTime: null, IsWorkerWalking: false } supplier)
                _grown[(cell.X, cell.Y)] = supplier.Template.Evolevel == 1 ? CommonWeight : RareWeight;
            else
                _built.Add((cell.X, cell.Y));
        }
        // At X 10 and width 4, cells 11 and 12 of row Y2 stay free.
        if (thing is not MaterialSupplierDataProvider && cells.Bounds.Width > 2)
            _gateways.UnionWith(FreeCells.Cells(cells.Bounds.X + 1, cells.Bounds.Y2, (cells.Bounds.Width - 2, 1)));
    }

    private Cell? Find((int Width, int Depth) size, HashSet<(int X, int Y)> kept, bool hasLanes)
    {
        IEnumerable<(int X, int Y)> Under((int X, int Y) at) => FreeCells.Cells(at.X, at.Y, size);
        // A plot 5 cells away over one common bush costs 13, as much as a bare one 13 away. The
        // costly check comes after sorting, so it runs only until the first plot passes.
        return _land.Where(at => Under(at).All(cell => _land.Contains(cell) && !_built.Contains(cell) && !_gateways.Contains(cell) && !kept.Contains(cell)))
            .OrderBy(at => Math.Abs(at.X - _fire.X) + Math.Abs(at.Y - _fire.Y) + Under(at).Sum(_grown.GetValueOrDefault))
            .Where(at => KeepsWaysOpen(at.X, at.Y, size, hasLanes)).Select(at => Cell.GetCell(at.X, at.Y, 0)).FirstOrDefault();
    }

    // All open cells around it must hang together, and those before its door must be among them.
    private bool KeepsWaysOpen(int x, int y, (int Width, int Depth) size, bool hasLanes)
    {
        var front = FreeCells.Cells(x - 1, y + size.Depth, (size.Width + 2, 1)).ToArray();
        (int X, int Y)[] ring =
        [
            .. FreeCells.Cells(x - 1, y - 1, (size.Width + 2, 1)), .. FreeCells.Cells(x + size.Width, y, (1, size.Depth)),
            .. Enumerable.Reverse(front), .. FreeCells.Cells(x - 1, y, (1, size.Depth)).Reverse(),
        ];
        bool IsOpen((int X, int Y) cell) => _land.Contains(cell) && !_built.Contains(cell) && !(hasLanes && _grown.ContainsKey(cell));
        // Cuts the corners off, and more on wide fronts: width 3 leaves 3 of 5 cells, width 6 the
        // middle 4 of 8.
        var door = front[Math.Max(1, (front.Length / 2) - 2)..^Math.Max(1, (front.Length / 2) - 2)];
        // The ring is walked as a loop. Each change from open to closed ends a stretch of open
        // cells, so two changes mean the building would part them.
        return !(hasLanes && ring.Any(_built.Contains)) && door.All(cell => IsOpen(cell) && !_grown.ContainsKey(cell))
            && ring.Where((cell, place) => IsOpen(cell) && !IsOpen(ring[(place + 1) % ring.Length])).Count() <= 1;
    }
}
