/*
 * Keeps track of the drawables and ground marks on the land and turns them into input for page
 * building. Open reads the plan and models, and Build needs both Plan and Fog set. Each Watch
 * compares things and marks with their last known state and tells LandPages what to release,
 * invite or disturb. Build copies what a page needs and hands it to another thread; Take later
 * checks that copy against the live things and reports the area where they changed.
 */
using System.Numerics;
using System.Threading.Tasks;

namespace Engine;

/// <summary>Knows what stands on the land and which marks lie on it, works its pages out with them and has them lit.</summary>
internal sealed class LandBuilder(WorldPainter things, LandLight light) : ILandBuilder
{
    private readonly List<GroundMark> _marks = [];
    /// <summary>
    /// The spot each mark had when last looked at. Build reads these, and Watch and Remove use them
    /// to find the ground a mark has left.
    /// </summary>
    private readonly Dictionary<GroundMark, GroundSpot> _spots = [];
    private Dictionary<string, Model> _models = [];

    public LandPlan? Plan { get; private set; }

    public Fog? Fog { get; set; }

    /// <summary>Reads the land files.</summary>
    public void Open(Land land)
    {
        var assets = land.World.Assets;
        Plan = new LandPlan([.. assets.LoadAll<LandFile>(land.Folder)]);
        // Growths and things may name the same model, and ToDictionary throws on a repeated key,
        // hence Distinct.
        _models = Plan.Growths.SelectMany(growth => growth.Models).Concat(Plan.Things.Select(thing => thing.Model)).Distinct()
            .ToDictionary(name => name, name => assets.Load<Model>(name)!);
    }

    public void Close()
    {
        foreach (var thing in things.All)
            thing.Still.Page = null;
        (Plan, Fog) = (null, null);
    }

    public void Add(GroundMark mark, LandPages pages)
    {
        _marks.Add(mark);
        _spots[mark] = mark.Spot;
        pages.Disturb(mark.Spot);
    }

    public void Remove(GroundMark mark, LandPages pages)
    {
        _marks.Remove(mark);
        // Disturbs the remembered spot, not the mark's present one, because pages were built with
        // the remembered one.
        if (_spots.Remove(mark, out var known))
            pages.Disturb(known);
    }

    /// <summary>Looks for things and marks that have moved since the last frame.</summary>
    public void Watch(LandPages pages)
    {
        foreach (var thing in things.All)
        {
            if (!thing.Still.Watch(thing))
                pages.Release(thing);
            else if (thing.Still is { Page: null, IsStill: true } && CanMerge(thing))
                pages.Invite(thing);
        }
        foreach (var mark in _marks)
        {
            var (before, now) = (_spots[mark], mark.Spot);
            if (before == now)
                continue;
            _spots[mark] = now;
            // Both places need new ground: the old one loses the mark, the new one gains it.
            pages.Disturb(before);
            pages.Disturb(now);
        }
    }

    public Task<PageShape> Build(ShownPage page, bool isPainted)
    {
        // Copied before the task starts, so the worker has fixed matrices, tints and pieces.
        // Position alone decides the page, so a thing that overhangs an edge still belongs to one
        // page.
        StillThing[] still = [.. things.All
            .Where(thing => thing.Still.IsStill && LandPage.Of(thing.Object.Position) == page.Page && CanMerge(thing))
            .Select(thing => new StillThing(thing, thing.Object.WorldMatrix, new Vector3(thing.Tint.R, thing.Tint.G, thing.Tint.B) / 255, thing.Pieces.ToArray(), thing.LookVersion))];
        // The controls grid samples Margin units past the page edge, so marks outside count too.
        // With a reach of 3, a spot at 10 with half 1 and radius 0.5 is tested from 5.5 to 14.5.
        var reach = new Vector2(GroundControls.Margin + 1);
        var spots = _spots.Values
            .Where(spot => page.Page.Touches(spot.Middle - spot.Half - new Vector2(spot.Radius) - reach, spot.Middle + spot.Half + new Vector2(spot.Radius) + reach)).ToArray();
        var source = new PageSource(Plan!, Fog!, _models, spots, still);
        return Task.Run(() => new PageBuilder(source, page.Page).Build(isPainted));
    }

    public (Bounds Changed, bool IsStale) Take(ShownPage page, PageShape shape)
    {
        page.Take(shape);
        var (changed, isStale) = (Bounds.Empty, false);
        var gone = page.Lit.Keys.ToHashSet();
        foreach (var thing in shape.Things)
        {
            var isLit = page.Lit.TryGetValue(thing.Owner, out var before);
            // Whatever moved while the page was worked out is drawn alone and comes along the next time, also when it is back already:
            // the next page may have begun without it.
            if (thing.Owner.IsActiveAndEnabled && thing.Owner.Still.IsStill && thing.Owner.Object.WorldMatrix == thing.Place && thing.Owner.LookVersion == thing.Look)
            {
                thing.Owner.Still.Page = page;
            }
            else
            {
                page.Hide(thing.Owner);
                isStale = true;
                // Skipped things stay in gone, so an outdated entry in Lit is dropped below. One
                // lit at this same place keeps its entry.
                if (!isLit || before.Place != thing.Place)
                    continue;
            }
            gone.Remove(thing.Owner);
            if (isLit)
            {
                if (before.Place == thing.Place)
                    continue;
                // A thing lit elsewhere before changes two areas, the one it left and the one it
                // now takes.
                changed = changed.With(before.Bounds);
            }
            var bounds = thing.Owner.LocalBounds.Moved(thing.Place);
            page.Lit[thing.Owner] = (thing.Place, bounds);
            changed = changed.With(bounds);
        }
        foreach (var thing in gone)
        {
            changed = changed.With(page.Lit[thing].Bounds);
            page.Lit.Remove(thing);
        }
        return (changed, isStale);
    }

    public void BakeGround(ShownPage page, Area part, IEnumerable<ShownPage> around)
    {
        if (!page.IsEmpty)
            light.BakeGround(page, part, around);
    }

    private static bool CanMerge(MeshDrawable thing)
    {
        if (!thing.CastsShadow || thing.Tint.A < 255 || thing.Cover.A > 0 || thing.Object.Layer != "Default")
            return false;
        foreach (var piece in thing.Pieces)
        {
            // A piece without a material passes; one with a picture or a look other than Painted
            // keeps the whole thing out.
            if (piece.Picture != null || piece.Material is { Look: not MaterialLook.Painted } or { Picture: not null })
                return false;
        }
        return thing.Pieces.Length > 0;
    }
}
