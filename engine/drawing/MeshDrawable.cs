using System.Numerics;

namespace Engine;

/// <param name="Place">From the mesh to the drawable's object.</param>
internal readonly record struct MeshPiece(Mesh Mesh, Matrix4x4 Place, Material? Material, Texture? Picture);

/// <summary>Something made of triangles that the world's painter draws.</summary>
public abstract class MeshDrawable : Drawable
{
    private MeshPiece[]? _pieces;
    private Bounds _localBounds;
    private Bounds _worldBounds;
    private int _placeVersion = -1;

    /// <summary>Multiplies its colours; alpha makes it see-through.</summary>
    public Color Tint
    {
        get;
        set => SetLook(ref field, value);
    } = Color.White;

    /// <summary>Laid over its colours, as strong as its alpha.</summary>
    public Color Cover
    {
        get;
        set => SetLook(ref field, value);
    } = Color.Clear;

    /// <summary>The colour of a line around it; none without alpha.</summary>
    public Color Outline { get; set; } = Color.Clear;

    public bool CastsShadow { get; set; } = true;

    public sealed override Bounds LocalBounds
    {
        get
        {
            _ = Pieces;
            return _localBounds;
        }
    }

    /// <summary>Looks at its triangles, so that a ray passes by where nothing is seen.</summary>
    public sealed override float? Hit(Ray ray)
    {
        if (ray.DistanceTo(WorldBounds) is null)
            return null;
        float? nearest = null;
        foreach (var piece in Pieces)
        {
            if (piece.Mesh.Hit(ray, piece.Place * Object.WorldMatrix) is { } distance && !(distance >= nearest))
                nearest = distance;
        }
        return nearest;
    }

    internal ReadOnlySpan<MeshPiece> Pieces
    {
        get
        {
            if (_pieces is null)
            {
                _pieces = [.. FindPieces()];
                _localBounds = _pieces.Aggregate(Bounds.Empty, (bounds, piece) => bounds.With(piece.Mesh.Bounds.Moved(piece.Place)));
                _placeVersion = -1;
            }
            return _pieces;
        }
    }

    /// <summary>Grows whenever its pieces may look different.</summary>
    internal int LookVersion { get; private set; }

    /// <summary>What the land knows of it.</summary>
    internal StillState Still { get; } = new();

    internal Bounds WorldBounds
    {
        get
        {
            var local = LocalBounds;
            var matrix = Object.WorldMatrix;
            if (_placeVersion != Object.PlaceVersion)
            {
                _placeVersion = Object.PlaceVersion;
                _worldBounds = local.Moved(matrix);
            }
            return _worldBounds;
        }
    }

    internal abstract IEnumerable<MeshPiece> FindPieces();

    /// <summary>Looks for its pieces anew.</summary>
    protected void Renew()
    {
        _pieces = null;
        LookVersion++;
    }

    private void SetLook(ref Color member, Color value)
    {
        if (member == value)
            return;
        member = value;
        LookVersion++;
    }

    protected override void OnEnable() => World.System<WorldPainter>().Add(this);

    protected override void OnDisable() => World.System<WorldPainter>().Remove(this);
}
