using System.Numerics;

namespace Tuppets.Agents;

// Where the figure is on its path.
public partial class MecaDriver
{
    /// <summary>What is left of the path, and the way back to it.</summary>
    public float GetDistanceToGoal() => Path == null ? 0 : DistanceToGoal(SnapToPath(avatar.GetPosition()));

    public Vector3 GetPathPosition(float aheadDistance) => PointAhead(SnapToPath(avatar.GetPosition()), aheadDistance);

    /// <summary>The node towards which it walks.</summary>
    public IPathNode? GetPathNode() => SnapToPath(avatar.GetPosition()) is { Next: var next } && next < Path?.Nodes.Count ? Path.Nodes[next] : null;

    public float GetDistanceToPath()
    {
        var position = avatar.GetPosition();
        return Path.FloorPlaneDistance(position, SnapToPath(position).Point);
    }

    /// <summary>The nearest point of the path; the figure's own without one.</summary>
    private PathPlace SnapToPath(Vector3 pos)
    {
        if (Path is not { Nodes: { Count: > 0 } nodes })
            return new PathPlace(false, pos, 0);
        if (nodes.Count == 1)
            return new PathPlace(true, nodes[0].TargetPosition, 0);
        // Never back: a way that crosses itself would have no end.
        var best = new PathPlace(true, nodes[_next - 1].TargetPosition, _next);
        var distance = Path.FloorPlaneDistance(pos, best.Point);
        Offer(nodes[^1].TargetPosition, nodes.Count);
        for (var i = _next; i < nodes.Count; i++)
        {
            var (from, to) = (nodes[i - 1].TargetPosition, nodes[i].TargetPosition);
            var length = Vector3.Distance(from, to);
            var direction = length > 0 ? (to - from) / length : Vector3.Zero;
            Offer(from + direction * Math.Clamp(Vector3.Dot(pos - from, direction), 0, length), i);
        }
        return best;

        void Offer(Vector3 point, int next)
        {
            var offered = Path.FloorPlaneDistance(pos, point);
            if (offered < distance)
                (best, distance) = (new PathPlace(true, point, next), offered);
        }
    }

    /// <summary>Remembers which nodes lie behind. Where the way leads back, the figure turns before it has reached the node.</summary>
    private void Advance(PathPlace place)
    {
        var nodes = Path!.Nodes;
        _next = Math.Clamp(place.Next, 1, Math.Max(1, nodes.Count - 1));
        if (_next + 1 >= nodes.Count)
            return;
        var (before, node, after) = (nodes[_next - 1].TargetPosition, nodes[_next].TargetPosition, nodes[_next + 1].TargetPosition);
        if (Vector3.Dot(node - before, after - node) < 0 && Path.FloorPlaneDistance(avatar.GetPosition(), node) <= AheadDistance / 2)
            _next++;
    }

    private float DistanceToGoal(PathPlace place)
    {
        if (!place.IsFound)
            return 0;
        var distance = Path.FloorPlaneDistance(avatar.GetPosition(), place.Point);
        var point = place.Point;
        for (var i = place.Next; i < Path!.Nodes.Count; i++)
        {
            var next = Path.Nodes[i].TargetPosition;
            distance += Path.FloorPlaneDistance(point, next);
            point = next;
        }
        return distance;
    }

    private Vector3 PointAhead(PathPlace place, float ahead)
    {
        var point = place.Point;
        for (var i = place.Next; i < Path?.Nodes.Count && ahead > 0; i++)
        {
            var next = Path.Nodes[i].TargetPosition;
            var length = Path.FloorPlaneDistance(point, next);
            if (ahead <= length)
                return Vector3.Lerp(point, next, ahead / length);
            ahead -= length;
            point = next;
        }
        return point;
    }

    /// <param name="Next">The first node that still lies ahead.</param>
    private readonly record struct PathPlace(bool IsFound, Vector3 Point, int Next);
}
