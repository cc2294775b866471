using Newtonsoft.Json.Linq;
using Tuppets.Buildings;
using Tuppets.Ui;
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

    public static ConstructionDataProvider Site(this PlayedGame game, string plan) => game.Things(plan)[^1].GetModule<ConstructionDataProvider>()!;

    public static ConstructionWindow OpenBuildWindow(this PlayedGame game)
    {
        game.Tap("Menu/build");
        var window = game.UntilShown<ConstructionWindow>();
        game.Wait(0.6f);
        return window;
    }

    /// <summary>Goes to the tab and the page of a plan in the open window.</summary>
    public static ConstructionPlanViewModel Card(this PlayedGame game, string plan)
    {
        var window = game.UntilShown<ConstructionWindow>();
        game.Tap($"CategoryToggleGroup/{game.Get<IConstructionManager>().GetPlan(plan)!.Category}");
        while (true)
        {
            game.Wait(0.6f);
            if (Array.Find(window.Cards(), card => card.PlanId == plan) is { } found)
                return found;
            game.Tap("Pager/next");
        }
    }

    public static ConstructionPlanViewModel[] Cards(this ConstructionWindow window) =>
        [.. window.SwipeListConfig.GetCurrentVisiblePage()!.AllBelow<ConstructionPlanViewModel>().Where(card => card.Plan != null)];

    /// <summary>Chooses a plan and stops where its picture stands on the ground.</summary>
    public static void ChoosePlan(this PlayedGame game, string plan)
    {
        game.OpenBuildWindow();
        game.Tap(game.Card(plan).SelectButton.Get<Engine.Button>()!);
        game.Until("the window has closed", () => !game.World.Scenes.Find<Navigator>()!.IsWIndowOpen());
        game.Wait(1);
    }

    public static ConstructionDataProvider MarkOut(this PlayedGame game, string plan)
    {
        game.ChoosePlan(plan);
        game.Tap("confirm");
        game.Wait(0.5f);
        return game.Site(plan);
    }

    public static void SendBuilder(this PlayedGame game, int villager, ConstructionDataProvider site)
    {
        game.Tap(game.Villagers[villager]);
        game.Tap(site.Owner);
        game.Until("the builder has arrived", () => game.Villagers[villager].IsWorking);
    }

    /// <summary>Waits for the end of the work and taps the pin.</summary>
    public static void FinishSite(this PlayedGame game, ConstructionDataProvider site)
    {
        game.Skip(TimeSpan.FromSeconds(site.Data.CompletionTime!.GetRemainingSeconds() + 1));
        game.LookAt(site.Owner.Spatial.CenterCell.X, site.Owner.Spatial.CenterCell.Y);
        game.Wait(3.5f);
        game.Tap(game.World.Scenes.FindAll<Pin>().First(pin => pin.PinType == "finish_construction" && game.CanTap(pin)));
        game.Until("the site is gone", () => site.IsGone, 2);
    }
}
