using System.Numerics;

namespace Tuppets.Content.Figures;

/// <summary>The bones of a species in their rest pose. All bones rest unrotated, so a clip's rotations are plain model-space turns.</summary>
public sealed class Rig
{
    readonly List<string> names = [];
    readonly List<int> parents = [];
    readonly List<Vector3> places = [];
    readonly Dictionary<string, int> index = [];
    readonly Dictionary<int, Vector3> sizes = [];

    /// <summary>The figure's place on the ground, measured from the middle of its body. The root of a large animal stands in its front left cell.</summary>
    public Vector3 Shift { get; init; }

    /// <summary>How large the finished figure is against the one that was modelled.</summary>
    public float Zoom { get; init; } = 1;

    public int Count => names.Count;
    public int this[string name] => index[name];
    public bool Has(string name) => index.ContainsKey(name);
    public string Name(int bone) => names[bone];
    public int Parent(int bone) => parents[bone];
    public Vector3 Place(int bone) => places[bone];
    public Vector3 Place(string bone) => places[index[bone]];
    public Vector3 Offset(int bone) => parents[bone] < 0 ? places[bone] : places[bone] - places[parents[bone]];

    /// <summary>Where a bone of the finished figure lies against its parent, when it lies there in the modelled one.</summary>
    public Vector3 Finished(int bone, Vector3 offset) => (parents[bone] == 0 ? offset - Shift : offset) * Zoom;

    public Vector3 FinishedOffset(int bone) => Finished(bone, Offset(bone));

    public Rig Bone(string name, string? parent, Vector3 place)
    {
        index[name] = names.Count;
        names.Add(name); parents.Add(parent == null ? -1 : index[parent]); places.Add(place);
        return this;
    }

    /// <summary>The size a bone has when no clip changes it. Shapes are modelled at size one.</summary>
    public Vector3 Size(int bone) => sizes.GetValueOrDefault(bone, Vector3.One);
    public Rig Sized(string name, Vector3 size) { sizes[index[name]] = size; return this; }

    /// <summary>Adds a bone on the left (positive X) and its twin on the right.</summary>
    public Rig Bones(string name, string parent, Vector3 place)
    {
        Bone(name + "_l", index.ContainsKey(parent) ? parent : parent + "_l", place);
        return Bone(name + "_r", index.ContainsKey(parent) ? parent : parent + "_r", place with { X = -place.X });
    }

    public int Mirror(int bone)
    {
        string name = names[bone];
        if (name.EndsWith("_l", StringComparison.Ordinal)) return index[name[..^2] + "_r"];
        if (name.EndsWith("_r", StringComparison.Ordinal)) return index[name[..^2] + "_l"];
        return bone;
    }
}
