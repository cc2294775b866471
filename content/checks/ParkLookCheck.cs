using Tuppets.Content.Builder;
using Tuppets.Content.Looks;

namespace Tuppets.Content.Checks;

/// <summary>Everything in the park has a look of its own, in each of its stages and render states.</summary>
public sealed class ParkLookCheck : IContentCheck
{
    public IEnumerable<Fault> Check(ContentTree tree)
    {
        var plans = BuildingPlan.All(tree.Folders);
        return ParkThing.All(tree).SelectMany(thing => FaultsOf(thing, plans.GetValueOrDefault(thing.Id)).Select(thing.Fault));
    }

    private static IEnumerable<string> FaultsOf(ParkThing thing, BuildingPlan? plan)
    {
        if (thing.HasStandIn)
            yield return "it has no model, something else stands in for it.";
        foreach (var skin in thing.MissingTemplates)
            yield return $"there is no template \"{skin}\".";
        if (plan is null)
            yield break;
        // Stage 2 of "hut" needs a model with the flag "upgrade_hut_2". A last stage of 0 makes
        // the range empty.
        foreach (var stage in Enumerable.Range(1, plan.LastStage).Where(stage => !thing.Models.Exists(model => model.Flags.Contains($"upgrade_{thing.Id}_{stage}"))))
            yield return $"stage {stage} has no model.";
        // The type goes first: an extension needs its two states whatever its stages, anything
        // else needs "upgrading" only if it has stages.
        string[] states = plan.Type == "extension" ? ["charged", "free"] : plan.LastStage > 0 ? ["upgrading"] : [];
        foreach (var state in states.Except(thing.States))
            yield return $"the render state \"{state}\" shows nothing of its own.";
    }
}
