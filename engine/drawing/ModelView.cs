namespace Engine;

/// <summary>
/// Shows a model. Objects below it can take over single parts with <see cref="ModelPart"/>, to move or hide them, and
/// stand at its anchors with <see cref="ModelAnchor"/>.
/// </summary>
public sealed class ModelView : MeshDrawable
{
    private readonly Dictionary<string, Material> _materials = [];
    private readonly HashSet<string> _taken = [];

    public Model? Model
    {
        get;
        set
        {
            field = value;
            Renew();
        }
    }

    /// <summary>Names of the parts to show, separated by commas; empty: all that no object below has taken over.</summary>
    public string Only
    {
        get;
        set
        {
            field = value;
            Renew();
        }
    } = "";

    /// <summary>A copy of the named material that belongs to this view alone.</summary>
    public Material MaterialOf(string name)
    {
        if (!_materials.TryGetValue(name, out var material))
        {
            _materials[name] = material = new Material { Name = name };
            Renew();
        }
        return material;
    }

    /// <summary>Shows everything of that material name in another one.</summary>
    public void SetMaterial(string name, Material material)
    {
        _materials[name] = material;
        Renew();
    }

    internal IEnumerable<MeshPiece> PiecesOf(string part) => Model is null ? [] : Model.Parts.Where(piece => piece.Name == part).Select(PieceOf);

    internal void TakePart(string part, bool isTaken)
    {
        if (isTaken ? _taken.Add(part) : _taken.Remove(part))
            Renew();
    }

    internal override IEnumerable<MeshPiece> FindPieces()
    {
        if (Model is null)
            return [];
        var only = Only.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
        return Model.Parts.Where(piece => only.Length > 0 ? only.Contains(piece.Name) : !_taken.Contains(piece.Name)).Select(PieceOf);
    }

    private MeshPiece PieceOf(ModelPiece piece) => new(piece.Mesh, piece.Place, _materials.GetValueOrDefault(piece.Material), piece.Picture);
}
