using System.Numerics;

namespace Engine;

/// <summary>Tells which cells of the map the land itself keeps closed: water, cliffs and trees.</summary>
public sealed class LandSurvey
{
    private readonly LandPlan _plan;
    private readonly LandShape[] _fords;
    private readonly Dictionary<LandPage, Vector2[]> _trees = [];

    public LandSurvey(IReadOnlyCollection<LandFile> files)
    {
        _plan = new LandPlan(files);
        _fords = [.. files.SelectMany(file => file.Fords)];
    }

    public bool IsClosed(int x, int y)
    {
        var middle = new Vector2(x + 0.5f, y + 0.5f);
        if (_fords.Any(ford => ford.Distance(middle) < 0))
            return false;
        for (var i = 0; i < 5; i++)
        {
            var at = middle + (i == 0 ? Vector2.Zero : new Vector2((i & 1) - 0.5f, (i >> 1 & 1) - 0.5f) * 0.7f);
            if ((_plan.HasWater && _plan.Dry(at.X, at.Y) < 0.2f) || (_plan.HasHills && _plan.Cliff(0, at.X, at.Y) > -0.8f))
                return true;
        }
        return LandPage.At(middle.X, middle.Y).Around(1).SelectMany(Trees).Any(tree => Vector2.Distance(tree, middle) < 0.75f);
    }

    private Vector2[] Trees(LandPage page)
    {
        if (_trees.TryGetValue(page, out var known))
            return known;
        var source = new PageSource(_plan, new Fog(_plan, null), new Dictionary<string, Model>(), [], []);
        return _trees[page] = [.. new Undergrowth(source, page).Find().Where(thing => thing.IsTree).Select(thing => new Vector2(thing.Place.M41, -thing.Place.M43))];
    }
}
