namespace Engine;

/// <summary>Parts of a figure, drawn as one mesh on the skeleton of the nearest figure above.</summary>
public sealed class FigureSkin : Drawable
{
    private Figure? _figure;
    private Material? _material;
    private string[] _parts = [];
    private FigureModel? _measured;
    private Bounds _localBounds;

    /// <summary>Names of the model's parts.</summary>
    public string[] Parts
    {
        get => _parts;
        set
        {
            _parts = value;
            _measured = null;
            Mesh = null;
        }
    }

    /// <summary>Its colours ColorA to ColorE are those of hair, skin, cloth, shoe and accessory. The model's own when nobody has given one.</summary>
    public Material? Material
    {
        get => _material ?? Figure?.Model?.Material;
        set => _material = value;
    }

    /// <summary>Laid over its colours, as strong as its alpha.</summary>
    public Color Cover { get; set; } = Color.Clear;

    public bool CastsShadow { get; set; } = true;

    public Figure? Figure => _figure.Alive() ?? (_figure = Get<Figure>() ?? GetAbove<Figure>());

    /// <summary>Around the parts of the resting figure.</summary>
    public override Bounds LocalBounds
    {
        get
        {
            if (Figure?.Model is { } model && model != _measured)
            {
                _measured = model;
                Mesh = null;
                _localBounds = _parts.Select(model.Part).OfType<FigurePart>().Aggregate(Bounds.Empty, (bounds, part) => bounds.With(part.Bounds));
            }
            return _localBounds;
        }
    }

    internal FigureMesh? Mesh { get; set; }

    /// <summary>One skin with the parts of several, on an object of its own below the figure. The others stay as they are.</summary>
    public static FigureSkin Merge(IEnumerable<FigureSkin> skins, SceneObject figure, string name)
    {
        var merged = new SceneObject(name, figure) { Layer = figure.Layer }.Add<FigureSkin>();
        merged.Parts = [.. skins.SelectMany(skin => skin.Parts).Distinct()];
        return merged;
    }

    protected override void OnEnable() => World.System<FigurePainter>().Add(this);

    protected override void OnDisable() => World.System<FigurePainter>().Remove(this);
}
