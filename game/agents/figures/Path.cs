/*
 * Holds the way of a figure as an ordered list of nodes, each a plain point or a teleport. A path
 * grows at either end through JoinFront and JoinBack, which add no node when the end node is
 * already within SamePlace of the new point; Create builds a whole path by JoinBack alone. Walkers
 * go by the order of the nodes.
 */
using System.Numerics;

namespace Tuppets.Agents;

public interface IPathNode
{
    float Distance(Vector3 position);

    Vector3 TargetPosition { get; set; }
}

public class WalkNode(Vector3 position) : IPathNode
{
    public Vector3 TargetPosition { get; set; } = position;

    public float Distance(Vector3 position) => Vector3.Distance(position, TargetPosition);
}

/// <summary>A way that is not walked: what enters at one end leaves at the other.</summary>
public class TeleportNode(Vector3 from, Vector3 to) : IPathNode
{
    public Vector3 FromPosition { get; set; } = from;

    public Vector3 TargetPosition { get; set; } = to;

    /// <summary>
    /// The nearer end counts, so a point at either mouth of the teleport is taken as already joined
    /// and gets no node of its own.
    /// </summary>
    public float Distance(Vector3 position) => MathF.Min(Vector3.Distance(position, FromPosition), Vector3.Distance(position, TargetPosition));
}

/// <summary>The points that a figure walks along.</summary>
public class Path
{
    private const float SamePlace = 0.05f;

    public List<IPathNode> Nodes { get; } = [];

    /// <summary>Measured on the ground.</summary>
    public float Length
    {
        get
        {
            // Stays 0 for an empty path or a single node.
            var length = 0f;
            for (var i = 1; i < Nodes.Count; i++)
                length += FloorPlaneDistance(Nodes[i - 1].TargetPosition, Nodes[i].TargetPosition);
            return length;
        }
    }

    public static Path Create(IEnumerable<Vector3> positions)
    {
        var path = new Path();
        foreach (var position in positions)
            path.JoinBack(position);
        return path;
    }

    /// <summary>
    /// Height is left out: from (0, 0, 0) to (3, 5, 4) it is 5.
    /// </summary>
    public static float FloorPlaneDistance(Vector3 a, Vector3 b) => new Vector2(a.X - b.X, a.Z - b.Z).Length();

    public void JoinFront(Vector3 start)
    {
        if (Nodes.Count == 0 || Nodes[0].Distance(start) > SamePlace)
            Nodes.Insert(0, new WalkNode(start));
    }

    public void JoinBack(Vector3 target)
    {
        if (Nodes.Count == 0 || Nodes[^1].Distance(target) > SamePlace)
            Nodes.Add(new WalkNode(target));
    }

    public IPathNode? GetNext(TeleportNode node)
    {
        // The node is found by identity, not by its positions. One that isn't in the path, or is
        // the last, has no next.
        var i = Nodes.IndexOf(node);
        return i >= 0 && i + 1 < Nodes.Count ? Nodes[i + 1] : null;
    }
}
