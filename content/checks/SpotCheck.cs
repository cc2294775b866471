/*
 * Checks the working spots of the things in the park, stage by stage. Check loads the building
 * plans and the villagers' activities, then runs FaultsOf for stage 0 up to the last one. FaultsOf
 * picks the spots and models of that stage, compares the number of spots with what WorkersOf asks
 * for, and measures where each spot lies. Touches does the geometry against single triangles of
 * the models.
 */
using System.Numerics;
using Tuppets.Content.Builder;
using Tuppets.Content.Looks;

namespace Tuppets.Content.Checks;

/// <summary>Every worker finds a spot of his own: on the object's cells, outside its walls, with something that villagers can do.</summary>
public sealed class SpotCheck : IContentCheck
{
    private const string Graph = "resources/Animations/villager.graph.xml", AnyWork = "default";

    /// <summary>The room that a body takes above what one steps over, and the least distance between two.</summary>
    private const float Girth = 0.2f, Knee = 0.45f, Head = 1.5f, Apart = 0.55f;

    public IEnumerable<Fault> Check(ContentTree tree)
    {
        var plans = BuildingPlan.All(tree.Folders);
        // Stays null without the graph file; the comparison with false below then fails for every
        // spot, so no activity is reported as unknown.
        var activities = tree.Has(Graph) ? tree.Xml(Graph).Descendants("activity").Select(activity => (string?)activity.Attribute("name")).ToHashSet() : null;
        foreach (var thing in ParkThing.All(tree))
        {
            var plan = plans.GetValueOrDefault(thing.Id);
            var unknown = thing.Spots.Where(spot => activities?.Contains(spot.Activity) == false).Select(spot => $"villagers know no activity \"{spot.Activity}\".");
            // A thing without a plan has only stage 0. Spots and models can recur in several
            // stages, so Distinct drops the repeated texts; those on missing spots name their
            // stage and stay apart.
            foreach (var text in Enumerable.Range(0, (plan?.LastStage ?? 0) + 1).SelectMany(stage => FaultsOf(thing, plan, stage)).Concat(unknown).Distinct())
                yield return thing.Fault(text);
        }
    }

    private static IEnumerable<string> FaultsOf(ParkThing thing, BuildingPlan? plan, int stage)
    {
        // A spot of level 1 counts in research at stage 1 only, elsewhere from stage 1 onwards.
        var spots = thing.Spots.Where(spot => plan?.HasSpotsForEachStage == true ? spot.Level == stage : spot.Level <= stage).ToLookup(spot => spot.Kind);
        // Whether a kind has spots of its own is asked across all stages. If it has some, default
        // spots don't make up for those missing at this stage.
        foreach (var (kind, workers) in WorkersOf(thing, plan, stage))
            if (spots[thing.Spots.Exists(spot => spot.Kind == kind) ? kind : AnyWork].Count() is var count && count < workers)
                yield return $"stage {stage} has {count} spots for {workers} at \"{kind}\".";
        if (spots.Count == 0)
            yield break;
        // Models flagged for this very stage replace the unflagged ones; they are not added to
        // them.
        var staged = thing.OwnModels.Where(model => model.Flags.Contains($"upgrade_{thing.Id}_{stage}")).ToList();
        var solids = (staged.Count > 0 ? staged : thing.OwnModels.Where(model => model.Flags.Length == 0)).Select(model => (model.Path, Corners: thing.Solid(model))).ToList();
        foreach (var spot in spots.SelectMany(kind => kind))
        {
            var name = $"the spot at {spot.At.X:0.##} {spot.At.Z:0.##}";
            // What is harvested has no room for its worker, nor has a site that is one cell wide.
            var isCramped = thing.Type == "materialsupplier" || (thing.Type == "construction" && MathF.Min(thing.Half.X, thing.Half.Y) < 1);
            if (!isCramped && (MathF.Abs(spot.At.X) > thing.Half.X || MathF.Abs(spot.At.Z) > thing.Half.Y))
                yield return $"{name} lies outside its cells.";
            // Only spots of the same kind are compared, so those of different kinds may share a
            // place.
            if (spots[spot.Kind].Any(other => !ReferenceEquals(other, spot) && Vector3.Distance(other.At, spot.At) < Apart))
                yield return $"{name} is too near to another one.";
            foreach (var (path, _) in solids.Where(solid => solid.Corners.Chunk(3).Any(triangle => Touches(triangle, spot.At))))
                yield return $"who stands on {name} is stuck in {path}.";
        }
    }

    /// <summary>
    /// The plan's type goes before the thing's own. A production building with 3 slots and last
    /// stage 2 needs 3 workers at each stage, and at stages 0 and 1 its builders as well, since at
    /// the last stage nothing is left to upgrade.
    /// </summary>
    private static IEnumerable<(string Kind, int Workers)> WorkersOf(ParkThing thing, BuildingPlan? plan, int stage)
    {
        (string, int)[] own = (plan?.Type ?? thing.Type) switch
        {
            "construction" => [("construction", 4)],
            "research" => [("research_slot", 4), ("pray", 4)],
            "production" => [("production_slot", plan!.Slots)],
            "repair" or "gathering" or "eventbuilding" => [(AnyWork, 1)],
            _ => [],
        };
        // Where nobody works on spots, builders don't either.
        return own.Length > 0 && stage < plan?.LastStage ? [.. own, ("upgrade_building", plan.Builders)] : own;
    }

    /// <summary>Looks at the triangle in steps finer than a body.</summary>
    private static bool Touches(Vector3[] triangle, Vector3 feet)
    {
        Vector3 a = triangle[0] - feet, b = triangle[1] - feet, c = triangle[2] - feet;
        Vector3 low = Vector3.Min(a, Vector3.Min(b, c)), high = Vector3.Max(a, Vector3.Max(b, c));
        // Cheap test of the bounding box, which spares most far triangles the sampling below.
        if (low.X > Girth || high.X < -Girth || low.Z > Girth || high.Z < -Girth || low.Y > Head || high.Y < Knee)
            return false;
        // The box's diagonal is at least as long as any side, so samples along a side lie less
        // than 0.06 apart: a diagonal of 0.5 gives 9 steps of at most 0.056. Adding 1 also avoids
        // division by zero for a triangle shrunk to a point.
        var steps = (int)((high - low).Length() / 0.06f) + 1;
        for (var i = 0; i <= steps; i++)
            for (var k = 0; i + k <= steps; k++)
                if (a + ((b - a) * i + (c - a) * k) / steps is { Y: > Knee and < Head } point && point.X * point.X + point.Z * point.Z < Girth * Girth)
                    return true;
        return false;
    }
}
