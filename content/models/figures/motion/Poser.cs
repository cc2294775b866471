using System.Numerics;

namespace Tuppets.Content.Figures;

/// <summary>Bends a rig into one moment of a clip. Angles are radians; X is the figure's left, Y up, Z forward.</summary>
public sealed class Poser
{
    private readonly Rig _rig;
    private readonly Quaternion[] _turns;
    private readonly Vector3[] _moves, _sizes;

    public Poser(Rig rig)
    {
        _rig = rig;
        _turns = new Quaternion[_rig.Count];
        _moves = new Vector3[_rig.Count];
        _sizes = new Vector3[_rig.Count];
        Rest();
    }

    public Rig Rig => _rig;

    public void Rest()
    {
        for (var i = 0; i < _rig.Count; i++)
        {
            _turns[i] = Quaternion.Identity;
            _moves[i] = _rig.Offset(i);
            _sizes[i] = _rig.Size(i);
        }
    }

    /// <summary>Bows forward, turns to the left and tilts to the right by the given angles.</summary>
    public static Quaternion Angles(float bow, float turn = 0, float tilt = 0) =>
        Quaternion.CreateFromAxisAngle(Vector3.UnitY, turn) * Quaternion.CreateFromAxisAngle(Vector3.UnitX, bow) * Quaternion.CreateFromAxisAngle(Vector3.UnitZ, tilt);

    public void Turn(string bone, float bow, float turn = 0, float tilt = 0) => _turns[_rig[bone]] = Angles(bow, turn, tilt);
    public void Turn(string bone, Quaternion turn) => _turns[_rig[bone]] = turn;
    public void Move(string bone, float x, float y, float z) => _moves[_rig[bone]] = _rig.Offset(_rig[bone]) + new Vector3(x, y, z);
    public void Size(string bone, Vector3 size) => _sizes[_rig[bone]] = size;

    public (Vector3 Place, Quaternion Turn) World(int bone)
    {
        if (bone < 0)
            return (Vector3.Zero, Quaternion.Identity);
        var (place, turn) = World(_rig.Parent(bone));
        if (_rig.Parent(bone) < 0)
            return (Vector3.Zero, Quaternion.Identity);
        return (place + Vector3.Transform(_moves[bone], turn), turn * _turns[bone]);
    }

    public (Vector3 Place, Quaternion Turn) World(string bone) => World(_rig[bone]);

    /// <summary>Makes a bone face a way of its own, whatever its parents do, or only a part of the way there.</summary>
    public void Face(string bone, Quaternion turn, float share = 1)
    {
        var i = _rig[bone];
        var whole = Quaternion.Normalize(Quaternion.Conjugate(World(_rig.Parent(i)).Turn) * turn);
        _turns[i] = share >= 1 ? whole : Quaternion.Slerp(_turns[i], whole, Math.Max(0, share));
    }

    /// <summary>The turn that lays a bone's Z axis along a line and its Y axis away from a side.</summary>
    public static Quaternion Along(Vector3 line, Vector3 side)
    {
        var z = Vector3.Normalize(line);
        var y = -Vector3.Normalize(side - z * Vector3.Dot(side, z));
        var x = Vector3.Cross(y, z);
        return Quaternion.CreateFromRotationMatrix(new Matrix4x4(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, 0, 0, 0, 1));
    }

    /// <summary>Bends a limb of two bones so that its end reaches a place; the middle joint points towards the given way. A share of less than one stays nearer to the pose before.</summary>
    public void Reach(string upper, string lower, string end, Vector3 target, Vector3 towards, float share = 1)
    {
        if (share <= 0)
            return;
        var (beforeUpper, beforeLower) = (_turns[_rig[upper]], _turns[_rig[lower]]);
        int a = _rig[upper], b = _rig[lower], c = _rig[end];
        var start = World(a).Place;
        Vector3 restUpper = _rig.Place(b) - _rig.Place(a), restLower = _rig.Place(c) - _rig.Place(b);
        float la = restUpper.Length(), lb = restLower.Length();
        var way = target - start;
        var far = Math.Clamp(way.Length(), Math.Abs(la - lb) + 0.01f, (la + lb) * 0.999f);
        way = Vector3.Normalize(way);
        var side = towards - way * Vector3.Dot(towards, way);
        side = side.LengthSquared() < 1e-6f ? Vector3.UnitZ : Vector3.Normalize(side);
        var along = (la * la - lb * lb + far * far) / (2 * far);
        var joint = start + way * along + side * MathF.Sqrt(Math.Max(0, la * la - along * along));
        var goal = start + way * far;
        var restSide = _rig.Name(a).StartsWith("arm", StringComparison.Ordinal) || _rig.Name(a).StartsWith("wing", StringComparison.Ordinal) ? -Vector3.UnitZ : Bend(a, b, c);
        Face(upper, Frame(joint - start, side) * Quaternion.Conjugate(Frame(restUpper, restSide)));
        Face(lower, Frame(goal - joint, side) * Quaternion.Conjugate(Frame(restLower, restSide)));
        if (share < 1)
        {
            _turns[a] = Quaternion.Slerp(beforeUpper, _turns[a], share);
            _turns[b] = Quaternion.Slerp(beforeLower, _turns[b], share);
        }
    }

    private Vector3 Bend(int a, int b, int c)
    {
        Vector3 way = Vector3.Normalize(_rig.Place(c) - _rig.Place(a)), joint = _rig.Place(b) - _rig.Place(a);
        var side = joint - way * Vector3.Dot(joint, way);
        return side.Length() < 0.003f ? Vector3.UnitZ : Vector3.Normalize(side);
    }

    private static Quaternion Frame(Vector3 along, Vector3 side)
    {
        var y = Vector3.Normalize(along);
        var z = Vector3.Normalize(side - y * Vector3.Dot(side, y));
        var x = Vector3.Cross(y, z);
        return Quaternion.CreateFromRotationMatrix(new Matrix4x4(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, 0, 0, 0, 1));
    }

    /// <summary>Samples a movement into a clip. The action gets the time as a share of the length.</summary>
    public Clip Record(string name, float length, bool loops, Action<float> pose, params (float Time, string Text)[] events)
    {
        var frames = Math.Max(2, (int)MathF.Round(length * 30) + 1);
        var times = new float[frames];
        var allTurns = new Quaternion[_rig.Count][];
        var allMoves = new Vector3[_rig.Count][];
        var allSizes = new Vector3[_rig.Count][];
        for (var b = 0; b < _rig.Count; b++)
        {
            allTurns[b] = new Quaternion[frames];
            allMoves[b] = new Vector3[frames];
            allSizes[b] = new Vector3[frames];
        }
        for (var f = 0; f < frames; f++)
        {
            var share = f / (frames - 1f);
            times[f] = length * share;
            Rest();
            pose(share);
            for (var b = 0; b < _rig.Count; b++)
            {
                var turn = Quaternion.Normalize(_turns[b]);
                if (f > 0 && Quaternion.Dot(turn, allTurns[b][f - 1]) < 0)
                    turn = -turn;
                allTurns[b][f] = turn;
                allMoves[b][f] = _moves[b];
                allSizes[b][f] = _sizes[b];
            }
        }
        return new Clip(name, length, loops, times, allTurns, allMoves, allSizes, events.Select(e => (e.Time * length, e.Text)).ToArray());
    }
}
