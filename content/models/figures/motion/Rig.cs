using System.Numerics;

namespace Tuppets.Content.Figures;

/// <summary>The bones of a species in their rest pose. All bones rest unrotated, so a clip's rotations are plain model-space turns.</summary>
public sealed class Rig
{
    private readonly List<string> _names = [];
    private readonly List<int> _parents = [];
    private readonly List<Vector3> _places = [];
    private readonly Dictionary<string, int> _index = [];
    private readonly Dictionary<int, Vector3> _sizes = [];

    /// <summary>The figure's place on the ground, measured from the middle of its body. The root of a large animal stands in its front left cell.</summary>
    public Vector3 Shift { get; init; }

    /// <summary>How large the finished figure is against the one that was modelled.</summary>
    public float Zoom { get; init; } = 1;

    public int Count => _names.Count;
    public int this[string name] => _index[name];
    public bool Has(string name) => _index.ContainsKey(name);
    public string Name(int bone) => _names[bone];
    public int Parent(int bone) => _parents[bone];
    public Vector3 Place(int bone) => _places[bone];
    public Vector3 Place(string bone) => _places[_index[bone]];
    public Vector3 Offset(int bone) => _parents[bone] < 0 ? _places[bone] : _places[bone] - _places[_parents[bone]];

    /// <summary>Where a bone of the finished figure lies against its parent, when it lies there in the modelled one.</summary>
    public Vector3 Finished(int bone, Vector3 offset) => (_parents[bone] == 0 ? offset - Shift : offset) * Zoom;

    public Vector3 FinishedOffset(int bone) => Finished(bone, Offset(bone));

    public Rig Bone(string name, string? parent, Vector3 place)
    {
        _index[name] = _names.Count;
        _names.Add(name);
        _parents.Add(parent == null ? -1 : _index[parent]);
        _places.Add(place);
        return this;
    }

    /// <summary>The size a bone has when no clip changes it. Shapes are modelled at size one.</summary>
    public Vector3 Size(int bone) => _sizes.GetValueOrDefault(bone, Vector3.One);
    public Rig Sized(string name, Vector3 size)
    {
        _sizes[_index[name]] = size;
        return this;
    }

    /// <summary>Adds a bone on the left (positive X) and its twin on the right.</summary>
    public Rig Bones(string name, string parent, Vector3 place)
    {
        Bone(name + "_l", _index.ContainsKey(parent) ? parent : parent + "_l", place);
        return Bone(name + "_r", _index.ContainsKey(parent) ? parent : parent + "_r", place with { X = -place.X });
    }

    public int Mirror(int bone)
    {
        var name = _names[bone];
        if (name.EndsWith("_l", StringComparison.Ordinal))
            return _index[name[..^2] + "_r"];
        if (name.EndsWith("_r", StringComparison.Ordinal))
            return _index[name[..^2] + "_l"];
        return bone;
    }
}
