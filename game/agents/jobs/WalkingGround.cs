using System.Numerics;
using Tuppets.Core;
using Tuppets.Park;

namespace Tuppets.Agents;

/// <summary>Between the cells of a park and the places of its figures.</summary>
public static class WalkingGround
{
    /// <summary>Half the room that a walker needs.</summary>
    private const float Girth = 0.3f;

    private const float Stride = 0.25f;

    private const PathNetwork.PathGroups Pen = PathNetwork.PathGroups.Enclosure | PathNetwork.PathGroups.EnclosureEntrance;

    public static Vector3 CenterOf(Cell cell) => new(cell.X + 0.5f, 0, -(cell.Y + 0.5f));

    public static Cell CellAt(Vector3 place) => Cell.GetCell((int)MathF.Floor(place.X), (int)MathF.Floor(-place.Z), 0);

    /// <summary>The way from one cell to the other, straight across open ground; empty when there is none.</summary>
    public static Path FindWay(this PathNetwork network, Cell from, Cell to, PathNetwork.PathGroups group)
    {
        var cells = network.FindPath(from, to, group);
        var path = new Path();
        for (var i = 0; i < cells.Count;)
        {
            var corner = CenterOf(cells[i]);
            path.JoinFront(corner);
            // The finder goes by cells; people cut across.
            var next = i + 1;
            while (next + 1 < cells.Count && network.IsOpen(corner, CenterOf(cells[next + 1]), group))
                next++;
            if (next < cells.Count && network.FindDetour(cells[i], cells[next], group) is { } detour)
                path.JoinFront(CenterOf(detour));
            i = next;
        }
        return path;
    }

    /// <summary>The way of somebody who may stand on closed ground. He leaves a pen by its gate, unless that is built over, and all else for the nearest free cell, or if that is shut in for the nearest open one.</summary>
    public static Path FindWayFrom(this PathNetwork network, Cell here, Cell goal, PathNetwork.PathGroups group)
    {
        if (!network.IsCellFree(here, group) && network.IsCellFree(here, Pen) && network.FindWay(here, goal, group | Pen) is { Nodes.Count: > 0 } way)
            return way;
        var next = network.GetNextFreeCell(here, group);
        var near = network.FindWay(next, goal, group);
        return near.Nodes.Count == 0 && network.GetNextOpenCell(here, group) is { } open && open != next ? network.FindWay(open, goal, group) : near;
    }

    /// <summary>Lets a way begin where the figure stands, not in the middle of its cell.</summary>
    public static void BeginAt(this Path path, Vector3 place)
    {
        if (path.Nodes.Count > 1 && CellAt(path.Nodes[0].TargetPosition) == CellAt(place))
            path.Nodes.RemoveAt(0);
        path.JoinFront(place);
    }

    /// <summary>Lets a way end on a spot, not in the middle of its cell.</summary>
    public static void EndAt(this Path path, Vector3 place)
    {
        if (path.Nodes.Count > 1 && CellAt(path.Nodes[^1].TargetPosition) == CellAt(place))
            path.Nodes.RemoveAt(path.Nodes.Count - 1);
        path.JoinBack(place);
    }

    /// <summary>Lets the entity be where its figure has walked.</summary>
    public static void Follow(this GameEntity entity, IActorController? figure)
    {
        if (figure?.GetPosition() is { } place)
            entity.Spatial.MoveTo(place.X, -place.Z, 0);
    }

    private static Vector3 CenterOf(PathFinderNode node) => new(node.X + 0.5f, 0, -(node.Y + 0.5f));

    /// <summary>The cell that leads round a corner which a slanting step would cut; none for any other step, or between two corners.</summary>
    private static Cell? FindDetour(this PathNetwork network, PathFinderNode from, PathFinderNode to, PathNetwork.PathGroups group)
    {
        if (Math.Abs(to.X - from.X) != 1 || Math.Abs(to.Y - from.Y) != 1)
            return null;
        Cell[] sides = [Cell.GetCell(from.X, to.Y, 0), Cell.GetCell(to.X, from.Y, 0)];
        return Array.FindAll(sides, side => network.IsCellClear(side, group)) is [var only] ? only : null;
    }

    /// <summary>Whether somebody can walk there in a straight line without brushing anything.</summary>
    private static bool IsOpen(this PathNetwork network, Vector3 from, Vector3 to, PathNetwork.PathGroups group)
    {
        var way = to - from;
        var length = way.Length();
        var ahead = way / length;
        var side = new Vector3(ahead.Z, 0, -ahead.X) * Girth;
        for (var walked = 0f; walked < length; walked += Stride)
        {
            var place = from + ahead * walked;
            if (!network.IsCellClear(CellAt(place + side), group) || !network.IsCellClear(CellAt(place - side), group))
                return false;
        }
        return true;
    }
}
