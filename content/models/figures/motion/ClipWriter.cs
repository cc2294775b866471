/*
 * Builds a binary glTF file from a rig and a clip. Make first lets AddBone thin out the keys of
 * each bone and drop channels that stay at the rest pose. Add and Accessor append the remaining
 * numbers to one shared buffer and describe them in JSON arrays, which Make then ties into the
 * document before Pack frames both parts. The buffer and arrays grow with each bone, so each
 * writer makes one file, as Write does.
 */
using System.IO;
using System.Numerics;
using System.Text;
using System.Text.Json.Nodes;

namespace Tuppets.Content.Figures;

/// <summary>Writes a clip as a model file of its own that holds the bones and one animation. Hundreds of them lie beside each other, so it wastes nothing.</summary>
public sealed class ClipWriter : IDisposable
{
    private const int Float = 5126, Short = 5122;

    private readonly MemoryStream _data = new();
    private readonly JsonArray _accessors = [], _samplers = [], _channels = [];
    private readonly Dictionary<string, int> _times = [];

    public static void Write(Rig rig, Clip clip, string path)
    {
        using var writer = new ClipWriter();
        File.WriteAllBytes(path, writer.Make(rig, clip));
    }

    public void Dispose() => _data.Dispose();

    private byte[] Make(Rig rig, Clip clip)
    {
        // The bones come first because the document below records the final buffer length. The
        // loop's bone numbers are also the node numbers, and node 0 is the scene's only root.
        for (var bone = 0; bone < rig.Count; bone++)
            AddBone(rig, clip, bone);
        var document = new JsonObject
        {
            ["asset"] = new JsonObject { ["version"] = "2.0" },
            ["scene"] = 0,
            ["scenes"] = new JsonArray(new JsonObject { ["nodes"] = new JsonArray(0) }),
            ["nodes"] = new JsonArray([.. Enumerable.Range(0, rig.Count).Select(bone => Bone(rig, bone))]),
            ["skins"] = new JsonArray(new JsonObject { ["joints"] = Numbers(Enumerable.Range(0, rig.Count)) }),
            ["animations"] = new JsonArray(new JsonObject { ["name"] = clip.Name, ["channels"] = _channels, ["samplers"] = _samplers, ["extras"] = Extras(clip) }),
            ["accessors"] = _accessors,
            ["bufferViews"] = new JsonArray(new JsonObject { ["buffer"] = 0, ["byteLength"] = _data.Length }),
            ["buffers"] = new JsonArray(new JsonObject { ["byteLength"] = _data.Length }),
        };
        return Pack(Encoding.UTF8.GetBytes(document.ToJsonString()), _data.ToArray());
    }

    private static JsonObject Extras(Clip clip)
    {
        var extras = new JsonObject { ["loop"] = clip.Loops, ["length"] = Round(clip.Length) };
        if (clip.Events.Length > 0)
            extras["events"] = new JsonArray([.. clip.Events.Select(e => new JsonObject { ["time"] = Round(e.Time), ["text"] = e.Text })]);
        return extras;
    }

    private static JsonObject Bone(Rig rig, int bone)
    {
        var node = new JsonObject { ["name"] = rig.Name(bone) };
        // A missing translation or scale means zero or one in glTF, so values equal to these are
        // left out.
        if (rig.FinishedOffset(bone) != Vector3.Zero)
            node["translation"] = Numbers(rig.FinishedOffset(bone));
        if (rig.Size(bone) != Vector3.One)
            node["scale"] = Numbers(rig.Size(bone));
        int[] children = [.. Enumerable.Range(0, rig.Count).Where(child => rig.Parent(child) == bone)];
        if (children.Length > 0)
            node["children"] = Numbers(children);
        return node;
    }

    private void AddBone(Rig rig, Clip clip, int bone)
    {
        // The absolute dot product treats q and -q as the same turn, which they are. The tolerance
        // of 4e-6 allows about 0.3 degrees of error.
        var turns = Thin(clip.Times, clip.Turns[bone], Quaternion.Slerp, (a, b) => 1 - MathF.Abs(Quaternion.Dot(a, b)), 4e-6f);
        // Bone writes no rotation, so a bone without this channel rests unturned. The limit on W
        // drops a channel whose turns all stay within about half a degree.
        if (turns.Any(q => MathF.Abs(q.Value.W) < 0.99999f))
            Add(bone, "rotation", turns.Select(t => t.Time), turns.SelectMany(t => new[] { t.Value.X, t.Value.Y, t.Value.Z, t.Value.W }), Short, "VEC4");
        var moves = Thin(clip.Times, [.. clip.Moves[bone].Select(move => rig.Finished(bone, move))], Vector3.Lerp, Vector3.Distance, 0.0006f);
        // The comparison is with the very offset that Bone writes into the node, so a skipped
        // channel leaves the bone in the right place.
        if (moves.Any(m => Vector3.Distance(m.Value, rig.FinishedOffset(bone)) > 0.0008f))
            Add(bone, "translation", moves.Select(m => m.Time), moves.SelectMany(m => new[] { m.Value.X, m.Value.Y, m.Value.Z }), Float, "VEC3");
        var sizes = Thin(clip.Times, clip.Sizes[bone], Vector3.Lerp, Vector3.Distance, 0.006f);
        if (sizes.Any(s => Vector3.Distance(s.Value, rig.Size(bone)) > 0.006f))
            Add(bone, "scale", sizes.Select(s => s.Time), sizes.SelectMany(s => new[] { s.Value.X, s.Value.Y, s.Value.Z }), Float, "VEC3");
    }

    private void Add(int bone, string path, IEnumerable<float> times, IEnumerable<float> values, int type, string shape)
    {
        float[] at = [.. times];
        var key = string.Join(' ', at);
        // Many bones have their keys at the same moments.
        if (!_times.TryGetValue(key, out var input))
        {
            _times[key] = input = Accessor(at, Float, "SCALAR", at.Length);
            // glTF asks for the range of animation times. Keys ascend in time, so the first and
            // last are the bounds.
            _accessors[input]!["min"] = new JsonArray(at[0]);
            _accessors[input]!["max"] = new JsonArray(at[^1]);
        }
        // The count is read before the sampler is added below, so it is that sampler's index.
        _channels.Add(new JsonObject { ["sampler"] = _samplers.Count, ["target"] = new JsonObject { ["node"] = bone, ["path"] = path } });
        _samplers.Add(new JsonObject { ["input"] = input, ["output"] = Accessor([.. values], type, shape, at.Length) });
    }

    private int Accessor(float[] values, int type, string shape, int count)
    {
        // The offset is taken before the values are written. Floats take 4 bytes and turns 8, so
        // each accessor starts at a multiple of four, as glTF needs for floats.
        var accessor = new JsonObject { ["bufferView"] = 0, ["byteOffset"] = _data.Length, ["componentType"] = type, ["count"] = count, ["type"] = shape };
        if (type == Short)
            accessor["normalized"] = true;
        // Turns are stored as whole numbers that the reader scales back because of the normalized
        // mark: 1 becomes 32767 and 0.5 becomes 16384.
        foreach (var value in values)
            _data.Write(type == Short ? BitConverter.GetBytes((short)MathF.Round(value * short.MaxValue)) : BitConverter.GetBytes(value));
        _accessors.Add(accessor);
        return _accessors.Count - 1;
    }

    /// <summary>Leaves out keys that lie on the line between their neighbours.</summary>
    private static List<(float Time, T Value)> Thin<T>(float[] times, T[] values, Func<T, T, float, T> mix, Func<T, T, float> apart, float tolerance)
    {
        // Stretches a line from the last kept key to sample i. Once a sample between them is off
        // by more than the tolerance, sample i - 1 becomes a key. Values 0, 1, 2, 2 at times 0 to
        // 3 keep the keys at 0, 2 and 3. Times must ascend; an unchanging value keeps just its
        // first and last key.
        var keys = new List<(float, T)> { (times[0], values[0]) };
        var last = 0;
        for (var i = 2; i < times.Length; i++)
        {
            var isStraight = true;
            for (var k = last + 1; k < i && isStraight; k++)
                isStraight = apart(mix(values[last], values[i], (times[k] - times[last]) / (times[i] - times[last])), values[k]) <= tolerance;
            if (isStraight)
                continue;
            last = i - 1;
            keys.Add((times[last], values[last]));
        }
        keys.Add((times[^1], values[^1]));
        return keys;
    }

    private static byte[] Pack(byte[] json, byte[] data)
    {
        // Both parts are filled up to a multiple of four, so 5 bytes take 8. The total counts the
        // 12 bytes of the file header and 8 bytes ahead of each part.
        int jsonLength = (json.Length + 3) / 4 * 4, dataLength = (data.Length + 3) / 4 * 4;
        using var file = new MemoryStream();
        using var writer = new BinaryWriter(file);
        writer.Write("glTF"u8);
        writer.Write(2);
        writer.Write(12 + 8 + jsonLength + 8 + dataLength);
        writer.Write(jsonLength);
        writer.Write("JSON"u8);
        writer.Write(json);
        // JSON has to be filled up with spaces, which a parser skips; the binary part takes zeros.
        for (var i = json.Length; i < jsonLength; i++)
            writer.Write((byte)' ');
        writer.Write(dataLength);
        writer.Write("BIN\0"u8);
        writer.Write(data);
        for (var i = data.Length; i < dataLength; i++)
            writer.Write((byte)0);
        return file.ToArray();
    }

    private static JsonArray Numbers(Vector3 v) => new(Round(v.X), Round(v.Y), Round(v.Z));

    private static JsonArray Numbers(IEnumerable<int> values) => new([.. values.Select(v => (JsonNode)v)]);

    private static double Round(float value) => Math.Round(value, 5);
}
