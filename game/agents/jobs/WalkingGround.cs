using System.Numerics;
using Tuppets.Core;
using Tuppets.Park;

namespace Tuppets.Agents;

/// <summary>Between the cells of a park and the places of its figures.</summary>
public static class WalkingGround
{
    public static Vector3 CenterOf(Cell cell) => new(cell.X + 0.5f, 0, -(cell.Y + 0.5f));

    /// <summary>The way from one cell to the other through the middles of its cells; empty when there is none.</summary>
    public static Path FindWay(this PathNetwork network, Cell from, Cell to, PathNetwork.PathGroups group)
    {
        var path = new Path();
        foreach (var node in network.FindPath(from, to, group))
        {
            path.JoinFront(new Vector3(node.X + 0.5f, 0, -(node.Y + 0.5f)));
        }
        return path;
    }

    /// <summary>Lets the entity be where its figure has walked.</summary>
    public static void Follow(this GameEntity entity, IActorController? figure)
    {
        if (figure?.GetPosition() is { } place)
        {
            entity.Spatial.MoveTo(place.X, -place.Z, 0);
        }
    }
}
