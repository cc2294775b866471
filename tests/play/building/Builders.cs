/*
 * Bundles the taps and waits that lead from a plan to a finished building, as extensions for the
 * tests. MarkOut or SuppliedSite makes the site, SendBuilder puts a villager to work there, and
 * FinishSite ends the work; the start of a marked out site is left to the caller.
 */
using Newtonsoft.Json.Linq;
using Tuppets.Buildings;
using Tuppets.View;

namespace Tuppets.Tests.Play;

/// <summary>What a player does to build something.</summary>
internal static class Builders
{
    /// <summary>A site to which all materials have been brought.</summary>
    public static PreparedPark SuppliedSite(this PreparedPark park, string plan) => park.Put(plan, change: site =>
    {
        foreach (var entry in (JArray)site["resources"]!)
            entry["count"] = entry["needed"];
    });

    /// <summary>
    /// Takes the last match, so with several sites of one plan the caller gets the one that is
    /// listed last.
    /// </summary>
    public static ConstructionDataProvider Site(this PlayedGame game, string plan) => game.Things(plan)[^1].GetModule<ConstructionDataProvider>()!;

    public static ConstructionDataProvider MarkOut(this PlayedGame game, string plan)
    {
        game.ChoosePlan(plan);
        game.Tap("confirm");
        game.Wait(0.5f);
        return game.Site(plan);
    }

    /// <summary>
    /// The villager must be tapped first, as the second tap sends whoever is selected. It returns
    /// only when he works, so a caller whose villager will be refused has to tap for himself.
    /// </summary>
    public static void SendBuilder(this PlayedGame game, int villager, ConstructionDataProvider site)
    {
        game.Tap(game.Villagers[villager]);
        game.Tap(site.Owner);
        game.Until("the builder has arrived", () => game.Villagers[villager].IsWorking);
    }

    /// <summary>Waits for the end of the work and taps the pin.</summary>
    public static void FinishSite(this PlayedGame game, ConstructionDataProvider site)
    {
        // CompletionTime must be set, by a builder or by a purchase. One second more than what
        // remains is skipped, so the end has surely passed.
        game.Skip(TimeSpan.FromSeconds(site.Data.CompletionTime!.GetRemainingSeconds() + 1));
        game.LookAt(site.Owner.Spatial.CenterCell.X, site.Owner.Spatial.CenterCell.Y);
        game.Wait(3.5f);
        // Other sites may show the same pin, and some may be out of reach, so the first one that
        // can be tapped is taken after the view has moved to the site.
        game.Tap(game.World.Scenes.FindAll<Pin>().First(pin => pin.PinType == "finish_construction" && game.CanTap(pin)));
        game.Until("the site is gone", () => site.IsGone, 2);
    }
}
