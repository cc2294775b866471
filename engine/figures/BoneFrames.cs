using System.Numerics;

namespace Engine;

/// <summary>The movement of a skeleton as evenly spaced frames, so that sampling needs no search. Bones that only turn keep no more than that.</summary>
public sealed class BoneFrames
{
    public const int Rate = 30;

    private readonly Joint[] _first;
    private readonly Quaternion[] _turns;
    private readonly int[] _moved;
    private readonly Vector3[] _places;
    private readonly int[] _sized;
    private readonly Vector3[] _sizes;
    private readonly int _last;

    /// <param name="bones">Names; the first bone carries the figure.</param>
    /// <param name="frames">All bones of the first frame, then those of the second, and so on; two frames at least.</param>
    public BoneFrames(string[] bones, Joint[] frames)
    {
        Bones = bones;
        var count = frames.Length / bones.Length;
        _last = count - 1;
        _first = frames[..bones.Length];
        _turns = [.. frames.Select(joint => joint.Turn)];
        _moved = [.. Changing(frames, joint => joint.Place)];
        _sized = [.. Changing(frames, joint => joint.Size)];
        _places = [.. Enumerable.Range(0, count).SelectMany(frame => _moved.Select(bone => frames[(frame * bones.Length) + bone].Place))];
        _sizes = [.. Enumerable.Range(0, count).SelectMany(frame => _sized.Select(bone => frames[(frame * bones.Length) + bone].Size))];
        (Start, End) = (RootAt(0), RootAt(1));
    }

    public IReadOnlyList<string> Bones { get; }

    /// <summary>Place and turn (radians) of the first bone at the beginning.</summary>
    public (Vector3 Place, float Turn) Start { get; }

    public (Vector3 Place, float Turn) End { get; }

    /// <summary>Blends the pose after that share of the clip over what is there. The map tells where each of the clip's bones belongs, or -1.</summary>
    public void Sample(float share, ReadOnlySpan<int> map, Span<Joint> pose, float weight)
    {
        var (frame, part) = Frame(share);
        var from = _turns.AsSpan(frame * _first.Length, _first.Length);
        var to = _turns.AsSpan((frame + 1) * _first.Length, _first.Length);
        for (var bone = 0; bone < from.Length; bone++)
        {
            if (map[bone] < 0)
                continue;
            ref var joint = ref pose[map[bone]];
            var turn = Joint.Mix(from[bone], to[bone], part);
            joint.Turn = weight >= 1 ? turn : Joint.Mix(joint.Turn, turn, weight);
            joint.Place = Vector3.Lerp(joint.Place, _first[bone].Place, weight);
            joint.Size = Vector3.Lerp(joint.Size, _first[bone].Size, weight);
        }
        // The blend above took the first frame's places and sizes, which is right for the bones that keep them.
        for (var i = 0; i < _moved.Length; i++)
        {
            if (map[_moved[i]] is >= 0 and var bone)
                pose[bone].Place += (Between(_places, _moved.Length, frame, part, i) - _first[_moved[i]].Place) * weight;
        }
        for (var i = 0; i < _sized.Length; i++)
        {
            if (map[_sized[i]] is >= 0 and var bone)
                pose[bone].Size += (Between(_sizes, _sized.Length, frame, part, i) - _first[_sized[i]].Size) * weight;
        }
    }

    /// <summary>Place and turn (radians) of the first bone after that share of the clip.</summary>
    public (Vector3 Place, float Turn) RootAt(float share)
    {
        var (frame, part) = Frame(share);
        var place = _moved is [0, ..] ? Between(_places, _moved.Length, frame, part, 0) : _first[0].Place;
        float from = TurnOf(_turns[frame * _first.Length]), to = TurnOf(_turns[(frame + 1) * _first.Length]);
        return (place, from + ((to - from) * part));
    }

    private (int Frame, float Part) Frame(float share)
    {
        var at = Math.Clamp(share, 0, 1) * _last;
        var frame = Math.Clamp((int)at, 0, _last - 1);
        return (frame, at - frame);
    }

    private IEnumerable<int> Changing(Joint[] frames, Func<Joint, Vector3> part)
    {
        for (var bone = 0; bone < _first.Length; bone++)
        {
            var first = part(_first[bone]);
            for (var at = bone; at < frames.Length; at += _first.Length)
            {
                if (Vector3.DistanceSquared(part(frames[at]), first) <= 1e-12f)
                    continue;
                yield return bone;
                break;
            }
        }
    }

    private static Vector3 Between(Vector3[] values, int stride, int frame, float part, int i) =>
        Vector3.Lerp(values[(frame * stride) + i], values[((frame + 1) * stride) + i], part);

    private static float TurnOf(Quaternion turn) => 2 * MathF.Atan2(turn.Y, turn.W);
}
