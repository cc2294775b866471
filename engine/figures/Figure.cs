using System.Numerics;

namespace Engine;

/// <summary>A skeleton in the scene. Below it stand the parts that are drawn on it and the anchors on which things can be held.</summary>
public sealed class Figure : Component
{
    private readonly List<(SceneObject Object, int Bone, Matrix4x4 Local)> _anchors = [];
    private FigureModel? _model;
    private FigureModel? _builtFor;
    private Joint[] _pose = [];
    private Matrix4x4[] _places = [];

    public FigureModel? Model
    {
        get => _model;
        set
        {
            _model = value;
            if (IsAwake)
                Build();
        }
    }

    /// <summary>Names of the parts to show; slots for which none is named show their first.</summary>
    public string[] Parts { get; set; } = [];

    /// <summary>Gives every part an object of its own (group, slot, part), to be switched on and off. Otherwise the chosen ones are one skin from the start.</summary>
    public bool HasPartObjects { get; set; }

    /// <summary>How far it is drawn from where it stands, seen from itself.</summary>
    public Vector3 Shift { get; set; }

    /// <summary>The upright box around the resting figure where it stands now.</summary>
    public Bounds Bounds => Object.AllBelow<FigureSkin>().Aggregate(Bounds.Empty, (bounds, skin) => bounds.With(skin.Bounds));

    /// <summary>Grows with each new pose.</summary>
    internal int PoseVersion { get; private set; }

    /// <summary>Bones seen from the figure, applied to vertices of the resting figure.</summary>
    internal Matrix4x4[] Skinning { get; private set; } = [];

    /// <summary>Makes parts and anchors below the object; done by itself when it wakes.</summary>
    public void Build()
    {
        if (_model is not { } model || _builtFor == model)
            return;
        _builtFor = model;
        _pose = [.. model.Rest];
        _places = new Matrix4x4[model.Bones.Length];
        Skinning = new Matrix4x4[model.Bones.Length];
        // A copy brings along what was made for its original.
        if (!HasPartObjects && Get<FigureSkin>() is { } own)
            own.Parts = [.. model.Choose(Parts).Select(part => part.Name)];
        else if (Object.AllBelow<FigureSkin>(true).Count == 0)
            AddParts(model);
        _anchors.Clear();
        foreach (var anchor in model.Anchors)
            _anchors.Add((Object.Find(anchor.Name) ?? new SceneObject(anchor.Name, Object) { Layer = Object.Layer }, anchor.Bone, anchor.Local));
        foreach (var child in Object.Children)
        {
            if (_anchors.All(anchor => anchor.Object != child) && Array.IndexOf(model.Bones, child.Name) is >= 0 and var bone)
                _anchors.Add((child, bone, Matrix4x4.Identity));
        }
        Place();
    }

    /// <summary>Where a bone is in the world; the figure's own place when it has no such bone.</summary>
    public Vector3 BonePlace(string bone)
    {
        Build();
        var i = _model is null ? -1 : Array.IndexOf(_model.Bones, bone);
        return i < 0 ? Object.Position : Object.ToWorld(_places[i].Translation);
    }

    internal void Pose(IReadOnlyList<StatePlay> layers)
    {
        Build();
        if (_model is null)
            return;
        _model.Rest.CopyTo(_pose, 0);
        foreach (var layer in layers)
        {
            if (layer.Clip?.Bones is { } frames)
                frames.Sample(layer.Share, _model.MapOf(frames), _pose, layer.SmoothWeight);
        }
        // The way that the first bone goes moves the object instead.
        _pose[0] = _model.Rest[0];
        _pose[0].Place += Shift;
        Place();
    }

    protected override void Awake() => Build();

    private void AddParts(FigureModel model)
    {
        var chosen = model.Choose(Parts).ToArray();
        if (!HasPartObjects)
        {
            Object.Add<FigureSkin>().Parts = [.. chosen.Select(part => part.Name)];
            return;
        }
        foreach (var part in model.Parts)
        {
            var group = Object.Find(part.Group) ?? Child(part.Group, Object);
            var place = Child(part.Name, group.Find(part.Slot) ?? Child(part.Slot, group));
            place.SetActive(chosen.Contains(part));
            place.Add<FigureSkin>().Parts = [part.Name];
        }
    }

    private static SceneObject Child(string name, SceneObject parent) => new(name, parent) { Layer = parent.Layer };

    private void Place()
    {
        var model = _model!;
        for (var bone = 0; bone < _pose.Length; bone++)
        {
            var parent = model.Parents[bone];
            _places[bone] = parent < 0 ? _pose[bone].Matrix : _pose[bone].Matrix * _places[parent];
            Skinning[bone] = model.Unbind[bone] * _places[bone];
        }
        PoseVersion++;
        foreach (var (anchor, bone, local) in _anchors)
        {
            if (anchor.IsDestroyed)
                continue;
            var place = local * _places[bone];
            anchor.LocalPosition = place.Translation;
            anchor.LocalRotation = TurnOf(place);
        }
    }

    // Bones of eyelids and mouths are scaled, so the axes have to be brought to length 1 first.
    private static Quaternion TurnOf(in Matrix4x4 place)
    {
        Vector3 x = new(place.M11, place.M12, place.M13), y = new(place.M21, place.M22, place.M23), z = new(place.M31, place.M32, place.M33);
        (x, y, z) = (Vector3.Normalize(x), Vector3.Normalize(y), Vector3.Normalize(z));
        return Quaternion.CreateFromRotationMatrix(new Matrix4x4(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, 0, 0, 0, 1));
    }
}
