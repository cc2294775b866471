using System.Numerics;

namespace Engine;

/// <summary>Tells which cells of the map the land itself keeps closed: water, cliffs, trees and landmarks, and the ground that these hide.</summary>
public sealed class LandSurvey
{
    /// <summary>How steeply the player looks down on the middle of the screen.</summary>
    private const float Slope = 0.9f;

    /// <summary>The back of a goat must be seen.</summary>
    private const float Back = 0.6f;

    private const float TreeHeight = 4.6f;
    private const float TreeGirth = 1.2f;

    private readonly LandPlan _plan;
    private readonly Dictionary<LandPage, Tree[]> _trees = [];

    public LandSurvey(IReadOnlyCollection<LandFile> files) => _plan = new LandPlan(files);

    public bool IsClosed(int x, int y)
    {
        var middle = new Vector2(x + 0.5f, y + 0.5f);
        if (_plan.IsFord(middle))
            return false;
        if (_plan.IsTaken(middle))
            return true;
        for (var i = 0; i < 5; i++)
        {
            var at = middle + (i == 0 ? Vector2.Zero : new Vector2((i & 1) - 0.5f, (i >> 1 & 1) - 0.5f) * 0.7f);
            if (_plan.Dry(at.X, at.Y) < 0.2f || _plan.Cliff(0, at.X, at.Y) > -0.8f)
                return true;
        }
        return _plan.Path(middle) > 0.3f
            && (TreesAround(middle).Any(tree => Vector2.Distance(tree.At, middle) < 1.05f) || Array.TrueForAll([-0.4f, 0, 0.4f], aside => IsHidden(middle + new Vector2(aside, 0))));
    }

    /// <summary>Whether a cliff or a tree stands between the player and whoever is there.</summary>
    private bool IsHidden(Vector2 at)
    {
        var trees = TreesAround(at).Where(tree => tree.At.Y > at.Y && MathF.Abs(tree.At.X - at.X) < TreeGirth * tree.Size).ToArray();
        for (var away = 0.5f; Back + (away * Slope) < LandPlan.Terraces[^1]; away += 0.5f)
        {
            var (line, place) = (Back + (away * Slope), at with { Y = at.Y + away });
            if (_plan.Height(place.X, place.Y) > line || Array.Exists(trees, tree => tree.Covers(place, line)))
                return true;
        }
        return false;
    }

    private IEnumerable<Tree> TreesAround(Vector2 at) => LandPage.At(at.X, at.Y).Around(1).SelectMany(Trees);

    private Tree[] Trees(LandPage page)
    {
        if (_trees.TryGetValue(page, out var known))
            return known;
        var source = new PageSource(_plan, new Fog(_plan, null), new Dictionary<string, Model>(), [], []);
        return _trees[page] = [.. new Undergrowth(source, page).Find().Where(thing => thing.IsTree).Select(thing =>
            new Tree(new Vector2(thing.Place.M41, -thing.Place.M43), thing.Place.M42, thing.Place.M22))];
    }

    /// <summary>A cone on a short trunk.</summary>
    private readonly record struct Tree(Vector2 At, float Foot, float Size)
    {
        public bool Covers(Vector2 place, float height) => (height - Foot) / (TreeHeight * Size) is > 0.1f and < 1 and var share
            && Vector2.Distance(At, place) < TreeGirth * Size * (1 - share);
    }
}
