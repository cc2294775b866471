namespace Engine;

/// <summary>
/// Shows a model. Objects below it can take over single parts with <see cref="ModelPart"/>, to move or hide them, and
/// stand at its anchors with <see cref="ModelAnchor"/>.
/// </summary>
public sealed class ModelView : MeshDrawable
{
    private readonly Dictionary<string, Material> _materials = [];
    private readonly List<(ModelPart Part, string Name)> _taken = [];

    public Model? Model
    {
        get;
        set
        {
            field = value;
            Renew();
            foreach (var (part, _) in _taken)
                part.Attach();
            foreach (var anchor in Anchored)
                anchor.Attach();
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

    /// <summary>Names of parts to leave out, separated by commas.</summary>
    public string Without
    {
        get;
        set
        {
            field = value;
            Renew();
        }
    } = "";

    /// <summary>What stands at places of the model.</summary>
    internal List<ModelAnchor> Anchored { get; } = [];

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

    internal IEnumerable<MeshPiece> PiecesOf(string part) => Model is null ? [] : Model.Parts.Where(piece => piece.Name == part).Select(PieceOf);

    internal void Take(ModelPart part, string name)
    {
        _taken.Add((part, name));
        part.Attach();
        Renew();
    }

    internal void GiveBack(ModelPart part, string name)
    {
        _taken.Remove((part, name));
        Renew();
    }

    internal override IEnumerable<MeshPiece> FindPieces()
    {
        if (Model is null)
            return [];
        string[] only = Names(Only), without = Names(Without);
        return Model.Parts.Where(piece => only.Length > 0 ? only.Contains(piece.Name) : !without.Contains(piece.Name) && !_taken.Exists(taken => taken.Name == piece.Name)).Select(PieceOf);
    }

    private static string[] Names(string list) => list.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);

    private MeshPiece PieceOf(ModelPiece piece) => new(piece.Mesh, piece.Place, _materials.GetValueOrDefault(piece.Material), piece.Picture);
}
