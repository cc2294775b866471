using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.Villagers;

namespace Tuppets.View;

/// <summary>Looks for a place where something fits.</summary>
internal static class FreeGround
{
    /// <summary>Things that stand in the way of others, also shared with the arrows around something that is moved.</summary>
    public static readonly GameEntityType[] BlockingTypes =
    [
        GameEntityTypeDrask.CONSTRUCTIONS,
        GameEntityTypeDrask.BUILDINGS,
        GameEntityTypeDrask.ENCLOSURES,
        GameEntityTypeDrask.DECORATIONS,
        GameEntityTypeDrask.FIELD,
        GameEntityTypeDrask.CONTAINER,
    ];

    public static readonly GameEntityType[] SupplierTypes = [GameEntityTypeDrask.MATERIAL_SUPPLIER];

    /// <summary>The player's own ground, in sight, nothing for ever in the way, and no bridge. Nothing is open outside the grid.</summary>
    public static bool IsOpen(Cell cell, PathNetwork paths) =>
        (uint)cell.X < PathNetwork.Width && (uint)cell.Y < PathNetwork.Height
        && ServiceLocator.Get<IExtensionManager>().IsPositionUnlocked(cell.X, cell.Y) && !paths.IsCellStaticallyBlocked(cell) && !paths.IsCellKeptFree(cell);

    /// <summary>Whether something stands there that would have to make room. What is being placed itself doesn't count.</summary>
    public static bool IsOccupied(Cell cell, IEntityManager entities)
    {
        foreach (var entity in entities.GetNonGroundEntitiesAtOfTypes(cell, BlockingTypes))
        {
            if (entity.CurrentState == GameEntityState.Default)
                return true;
        }
        return false;
    }

    /// <summary>Whether somebody works there at a tree, a rock or the like, or is on the way. Others make room.</summary>
    public static bool HasBusySupplier(Cell cell, IEntityManager entities)
    {
        foreach (var supplier in entities.GetNonGroundEntitiesAtOfTypes(cell, SupplierTypes))
        {
            if (supplier.GetModule<MaterialSupplierDataProvider>()?.Data.CompletionTime != null || supplier.GetModule<IWorkingPlace>()?.IsWorkerWalking == true)
                return true;
        }
        return false;
    }

    public static bool Any(Rectangle2D rectangle, Predicate<Cell> isBlocked)
    {
        for (var x = rectangle.X; x < rectangle.X2; x++)
        {
            for (var y = rectangle.Y; y < rectangle.Y2; y++)
            {
                if (isBlocked(Cell.GetCell(x, y, 0)))
                    return true;
            }
        }
        return false;
    }

    /// <summary>The corner of the nearest free rectangle straight to the right, left, below or above.</summary>
    /// <param name="limit">Distances from 0 up to, but without, this one are tried.</param>
    public static Cell? Find(Rectangle2D rectangle, int limit, Predicate<Rectangle2D> isBlocked)
    {
        for (var distance = 0; distance < limit; distance++)
        {
            foreach (var (x, y) in ((int, int)[])[(distance, 0), (-distance, 0), (0, distance), (0, -distance)])
            {
                if (!isBlocked(rectangle.Translated(x, y, 0)))
                    return Cell.GetCell(rectangle.X + x, rectangle.Y + y, 0);
            }
        }
        return null;
    }

    /// <summary>The same in all directions, ring by ring.</summary>
    public static Cell? FindAround(Rectangle2D rectangle, int limit, Predicate<Rectangle2D> isBlocked)
    {
        for (var distance = 1; distance < limit; distance++)
        {
            for (var along = -distance; along < distance; along++)
            {
                foreach (var (x, y) in ((int, int)[])[(along, -distance), (distance, along), (-along, distance), (-distance, -along)])
                {
                    if (!isBlocked(rectangle.Translated(x, y, 0)))
                        return Cell.GetCell(rectangle.X + x, rectangle.Y + y, 0);
                }
            }
        }
        return null;
    }
}
