using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>Something that stands still, as it is when a page is built.</summary>
internal sealed record StillThing(MeshDrawable Owner, Matrix4x4 Place, Vector3 Tint, MeshPiece[] Pieces, int Look);

/// <summary>All that has to be known to build pages; it doesn't change meanwhile.</summary>
internal sealed record PageSource(LandPlan Plan, Fog Fog, IReadOnlyDictionary<string, Model> Models, GroundSpot[] Spots, StillThing[] Things);

/// <summary>One square of the land, worked out but not yet on the GPU.</summary>
internal sealed record PageShape(
    LandPage Page,
    List<MergedPiece> Scenery,
    List<MergedPiece> Ground,
    List<MergedPiece> Margins,
    List<MergedPiece> Water,
    List<MergedPiece> Falls,
    Dictionary<object, List<MergedRange>> Ranges,
    Bounds Bounds,
    Lazy<byte[]> Controls,
    StillThing[] Things)
{
    /// <summary>One of which nothing is known.</summary>
    public static PageShape Bare(LandPage page) => new(page, [], [], [], [], [], [], page.Bounds, new([]), []);
}

/// <summary>Works out one page: its ground, cliffs, plants and all that stands still on it, with their light. Runs on any thread.</summary>
internal sealed class PageBuilder(PageSource source, LandPage page)
{
    private readonly LandPlan _plan = source.Plan;
    private readonly Fog _fog = source.Fog;
    // Four parts, so that less is drawn beyond the edges of the picture.
    private readonly Merger[] _scenery = [new(), new(), new(), new()];
    private readonly Merger _ground = new();
    private readonly Merger _water = new();
    private readonly Merger _falls = new();
    private readonly Merger _margins = new();
    private LitVertex[] _lit = [];
    private ushort[] _order = [];

    /// <param name="isPainted">Its ground is about to be painted; otherwise what that takes is left until it is asked for.</param>
    public PageShape Build(bool isPainted = false)
    {
        var controls = new Lazy<byte[]>(new GroundControls(source with { Things = [] }, page).FindPacked);
        if (isPainted)
            _ = controls.Value;
        BuildGround();
        new Walls(_plan, _fog, page, QuarterAt, _falls).Build();
        foreach (var thing in source.Things)
            Place(thing);
        foreach (var thing in new Undergrowth(source, page).Find())
            Place(thing);
        foreach (var merger in _scenery.Concat([_ground, _water, _falls, _margins]))
            merger.Flush();
        var pieces = _scenery.SelectMany(quarter => quarter.Pieces).ToList();
        return new PageShape(
            page, pieces, _ground.Pieces, _margins.Pieces, _water.Pieces, _falls.Pieces, FindRanges(),
            pieces.Aggregate(page.Bounds, (bounds, piece) => bounds.With(piece.Bounds)), controls, source.Things);
    }

    private Merger QuarterAt(float x, float y) => _scenery[(x < page.Middle.X ? 0 : 1) + (y < page.Middle.Y ? 0 : 2)];

    private Dictionary<object, List<MergedRange>> FindRanges()
    {
        var ranges = new Dictionary<object, List<MergedRange>>(ReferenceEqualityComparer.Instance);
        var first = 0;
        foreach (var quarter in _scenery)
        {
            foreach (var (owner, own) in quarter.Ranges)
                ranges[owner] = [.. own.Select(range => range with { Piece = range.Piece + first })];
            first += quarter.Pieces.Count;
        }
        return ranges;
    }

    private void BuildGround()
    {
        var (low, high) = (page.Low, page.High);
        AddSurface(_ground, new Contour(_plan.Dry, low, high, 0.5f, 8, (x, y) => IsCovered(0, x, y)), 0);
        AddSurface(_water, new Contour((x, y) => 0.35f - _plan.Dry(x, y), low, high, 1, 4, (x, y) => IsCovered(0, x, y)), LandPlan.WaterLevel);
        for (var i = 0; i < LandPlan.Terraces.Count; i++)
        {
            var terrace = i;
            var top = new Contour((x, y) => _plan.Cliff(terrace, x, y), low, high, 1, 4, (x, y) => IsCovered(terrace + 1, x, y));
            if (top.Ground.Count == 0)
                continue;
            AddSurface(_ground, top, LandPlan.Terraces[i]);
            // Up here brooks have no bed: they are painted on the ground, and this makes them glitter.
            AddSurface(_water, new Contour((x, y) => MathF.Min(_plan.Cliff(terrace, x, y), -0.3f - _plan.Dry(x, y)), low, high, 1, 4), LandPlan.Terraces[i] + 0.03f);
        }
    }

    /// <summary>Whether a terrace lies over all of the block of four by four units around a place.</summary>
    private bool IsCovered(int terrace, float x, float y) =>
        terrace < LandPlan.Terraces.Count && Enumerable.Range(0, 9).All(i => _plan.Cliff(terrace, x + (i % 3 * 2) - 2, y + (i / 3 * 2) - 2) > 1.5f);

    /// <summary>Adds flat ground, and beyond its edges a narrow strip for the picture only: smoothing must not reach what lies below.</summary>
    private void AddSurface(Merger merger, Contour surface, float height)
    {
        LitVertex Vertex(Vector2 p) => new(new Vector3(p.X, height, -p.Y), default, default);
        foreach (var (a, b, c) in surface.Ground)
            merger.Add([Vertex(a), Vertex(b), Vertex(c)], [0, 1, 2]);
        foreach (var (a, b) in surface.Border)
        {
            if (Vector2.DistanceSquared(a, b) < 1e-8f)
                continue;
            var along = Vector2.Normalize(b - a) * 0.08f;
            var outward = new Vector2(-along.Y, along.X);
            Vector2 c = a + outward - along, d = b + outward + along;
            _margins.Add([Vertex(a), Vertex(b), Vertex(d), Vertex(c)], [0, 1, 2, 0, 2, 3]);
        }
    }

    private void Place(StillThing thing)
    {
        var quarter = QuarterAt(thing.Place.M41, -thing.Place.M43);
        foreach (var piece in thing.Pieces)
            Place(quarter, piece.Mesh, piece.Place * thing.Place, thing.Tint * ColourOf(piece.Material), thing.Owner);
    }

    private void Place(GrownThing thing)
    {
        var tone = new Vector3(thing.Tone, 1 + ((thing.Tone - 1) * 0.5f), 2 - thing.Tone);
        var quarter = QuarterAt(thing.Place.M41, -thing.Place.M43);
        foreach (var piece in source.Models[thing.Model].Parts)
            Place(quarter, piece.Mesh, piece.Place * thing.Place, tone, null);
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private void Place(Merger quarter, Mesh mesh, in Matrix4x4 place, Vector3 tint, object? owner)
    {
        var lit = Borrow(ref _lit, mesh.Vertices.Length);
        for (var i = 0; i < lit.Length; i++)
        {
            var colour = mesh.ColourAt(i);
            var traits = mesh.UvAt(i);
            var vertex = Light.Shine(
                Vector3.Transform(mesh.Vertices[i], place), Vector3.Normalize(Vector3.TransformNormal(mesh.NormalAt(i), place)),
                new Vector3(colour.R, colour.G, colour.B) * tint / 255, colour.A / 255f, traits.X, traits.Y);
            lit[i] = _fog.Veil(vertex);
        }
        // In a mirrored place the triangles go around the other way already.
        var isMirrored = place.GetDeterminant() < 0;
        var order = Borrow(ref _order, mesh.Triangles.Length);
        for (var i = 0; i + 2 < order.Length; i += 3)
        {
            order[i] = (ushort)mesh.Triangles[i];
            order[i + 1] = (ushort)mesh.Triangles[i + (isMirrored ? 1 : 2)];
            order[i + 2] = (ushort)mesh.Triangles[i + (isMirrored ? 2 : 1)];
        }
        // By the thing's place, not the piece's: an owner stands in one quarter.
        quarter.Add(lit, order, owner);
    }

    private static Span<T> Borrow<T>(ref T[] scratch, int count)
    {
        if (scratch.Length < count)
            scratch = new T[count];
        return scratch.AsSpan(0, count);
    }

    private static Vector3 ColourOf(Material? material)
    {
        var colour = material?.GetVector("Color") ?? Vector4.One;
        return new Vector3(colour.X, colour.Y, colour.Z);
    }
}
