using System.Numerics;

namespace Engine;

/// <summary>Tells which cells of the map the land itself keeps closed: water, cliffs, trees and landmarks.</summary>
public sealed class LandSurvey
{
    private readonly LandPlan _plan;
    private readonly Dictionary<LandPage, Vector2[]> _trees = [];

    public LandSurvey(IReadOnlyCollection<LandFile> files) => _plan = new LandPlan(files);

    /// <summary>Whether the way over water or between cliffs leads through a cell: it has to stay free.</summary>
    public bool IsFord(int x, int y) => _plan.IsFord(new Vector2(x + 0.5f, y + 0.5f));

    public bool IsClosed(int x, int y)
    {
        var middle = new Vector2(x + 0.5f, y + 0.5f);
        if (IsFord(x, y))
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
            && LandPage.At(middle.X, middle.Y).Around(1).SelectMany(Trees).Any(tree => Vector2.Distance(tree, middle) < 1.05f);
    }

    /// <summary>Those of the cells whose ground is hidden from a camera that is tilted so many degrees.</summary>
    /// <param name="models">Of what grows and stands there, by name. What has none hides nothing.</param>
    public IEnumerable<(int X, int Y)> FindHidden(IReadOnlyCollection<(int X, int Y)> cells, IReadOnlyDictionary<string, Model> models, float tilt)
    {
        // What hides a cell can stand on the next page.
        var pages = cells.Select(cell => LandPage.At(cell.X, cell.Y)).Distinct().SelectMany(page => page.Around(1)).Distinct();
        var blind = new BlindGround(new PageSource(_plan, new Fog(_plan, null), models, [], []), pages, tilt);
        return cells.Where(cell => blind.Hides(cell.X, cell.Y));
    }

    private Vector2[] Trees(LandPage page)
    {
        if (_trees.TryGetValue(page, out var known))
            return known;
        var source = new PageSource(_plan, new Fog(_plan, null), new Dictionary<string, Model>(), [], []);
        return _trees[page] = [.. new Undergrowth(source, page).Find().Where(thing => thing.IsTree).Select(thing => new Vector2(thing.Place.M41, -thing.Place.M43))];
    }
}
