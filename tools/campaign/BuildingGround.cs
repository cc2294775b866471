using Tuppets.Animals;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Park;

namespace Tuppets.Tools;

/// <summary>Chooses where to build: near the fire, over few bushes, with a lane to each neighbour, and never so that a ford or a pass is closed.</summary>
internal sealed class BuildingGround
{
    // A covered bush counts as so many cells of distance.
    private const int BushWeight = 12;

    private readonly HashSet<(int X, int Y)> _land = [], _built = [];
    private readonly Dictionary<(int X, int Y), MaterialSupplierDataProvider> _grown = [];
    private readonly Cell _fire;

    public BuildingGround(PlayedGame game)
    {
        var (lands, paths) = (game.Get<IExtensionManager>(), game.Parks.Own.PathNetwork);
        _fire = game.Thing("building_campfire").Spatial.CenterCell;
        foreach (var land in lands.GetUserExtensions().Select(land => lands.GetExtensionDef(land.id)))
            _land.UnionWith(FreeCells.Cells(land.Position.X, land.Position.Y, (land.Width, land.Height)).Where(cell => !paths.IsCellStaticallyBlocked(Cell.GetCell(cell.X, cell.Y, 0))));
        foreach (var thing in game.Entities.Select(entity => entity.GetModule<ParkObjectDataProvider>()).Where(thing => thing is { IsHidden: false } and not (AnimalDataProvider or PetsDataProvider)))
        {
            foreach (var cell in thing!.Owner.Spatial.OccupiedCells)
            {
                if (thing is MaterialSupplierDataProvider { CompletionTime: null, IsWorkerWalking: false, Template.Evolevel: 1 } common)
                    _grown[(cell.X, cell.Y)] = common;
                else
                    _built.Add((cell.X, cell.Y));
            }
        }
    }

    public Cell? Find(string id)
    {
        var size = FreeCells.SizeOf(id);
        IEnumerable<(int X, int Y)> Under((int X, int Y) at) => FreeCells.Cells(at.X, at.Y, size);
        return _land.Where(at => Under(at).All(cell => _land.Contains(cell) && !_built.Contains(cell)))
            .OrderBy(at => Math.Abs(at.X - _fire.X) + Math.Abs(at.Y - _fire.Y) + (BushWeight * Under(at).Select(_grown.GetValueOrDefault).OfType<object>().Distinct().Count()))
            .Where(at => KeepsWaysOpen(at.X, at.Y, size)).Select(at => Cell.GetCell(at.X, at.Y, 0)).FirstOrDefault();
    }

    // All open cells around it must hang together, and its front must be among them.
    private bool KeepsWaysOpen(int x, int y, (int Width, int Depth) size)
    {
        var front = FreeCells.Cells(x - 1, y + size.Depth, (size.Width + 2, 1)).ToArray();
        (int X, int Y)[] ring =
        [
            .. FreeCells.Cells(x - 1, y - 1, (size.Width + 2, 1)), .. FreeCells.Cells(x + size.Width, y, (1, size.Depth)),
            .. Enumerable.Reverse(front), .. FreeCells.Cells(x - 1, y, (1, size.Depth)).Reverse(),
        ];
        bool IsOpen((int X, int Y) cell) => _land.Contains(cell) && !_grown.ContainsKey(cell);
        return !ring.Any(_built.Contains) && front.All(IsOpen) && ring.Where((cell, place) => IsOpen(cell) && !IsOpen(ring[(place + 1) % ring.Length])).Count() <= 1;
    }
}
