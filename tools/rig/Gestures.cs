/*
 * Drives the build window, the basket and the inventory by control names, with waits between the
 * taps. ChoosePlan goes the whole way to a placed picture: it opens the window through
 * OpenBuildWindow if needed, lets Card find the page, and waits until the window is gone. The
 * other methods read what is shown at that moment, so the widget they read must be open first.
 */
using Tuppets.Buildings;
using Tuppets.Items;
using Tuppets.Ui;
using Tuppets.Villagers;

namespace Tuppets.Tools;

/// <summary>Ways through the windows that tests and tools both go, tap by tap.</summary>
public static class Gestures
{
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
        // The window must be open or about to open, and the plan must be known to the construction
        // manager, whose category names the tab.
        var window = game.UntilShown<ConstructionWindow>();
        game.Tap($"CategoryToggleGroup/{game.Get<IConstructionManager>().GetPlan(plan)!.Category}");
        while (true)
        {
            // Comes before each look, so that both the change of tab and each turned page have
            // settled before the cards are read.
            game.Wait(0.6f);
            if (Array.Find(window.Cards(), card => card.PlanId == plan) is { } found)
                return found;
            game.Tap("Pager/next");
        }
    }

    /// <summary>
    /// Reads the visible page only and leaves out cards without a plan, which is why Card has to
    /// turn pages.
    /// </summary>
    public static ConstructionPlanViewModel[] Cards(this ConstructionWindow window) =>
        [.. window.SwipeListConfig.GetCurrentVisiblePage()!.AllBelow<ConstructionPlanViewModel>().Where(card => card.Plan != null)];

    /// <summary>Chooses a plan and stops where its picture stands on the ground.</summary>
    public static void ChoosePlan(this PlayedGame game, string plan)
    {
        // A window that is already open is used as it is, on whatever tab it shows.
        if (game.World.Scenes.Find<ConstructionWindow>() == null)
            game.OpenBuildWindow();
        game.Tap(game.Card(plan).SelectButton.Get<Engine.Button>()!);
        // Waits until the navigator has no window open at all, not just this one.
        game.Until("the window has closed", () => !game.World.Scenes.Find<Navigator>()!.IsWIndowOpen());
        game.Wait(1);
    }

    public static void OpenBasket(this PlayedGame game)
    {
        game.Tap("DropTarget");
        game.Wait(0.4f);
    }

    /// <summary>The products on the page that is shown.</summary>
    public static string[] Listed(this PlayedGame game) => [.. game.Tiles().Select(tile => tile.ProductId)];

    /// <summary>
    /// Throws unless exactly one tile on the shown page has the product.
    /// </summary>
    public static StockTile Tile(this PlayedGame game, string product) => game.Tiles().Single(tile => tile.ProductId == product);

    /// <summary>
    /// Places count from 0 in the order of the scene tree; one past the end throws.
    /// </summary>
    public static InventorySlotViewModel Cell(this PlayedGame game, int place) => game.UntilShown<InventoryWidget>().Object.AllBelow<InventorySlotViewModel>().ElementAt(place);

    public static void TakeTheHeart(this PlayedGame game)
    {
        game.Tap("EngerySpells/spell");
        game.Tap("love Toggle");
    }

    /// <summary>
    /// Takes the first shelf, so one must be shown, and skips tiles that hold no product.
    /// </summary>
    private static IEnumerable<StockTile> Tiles(this PlayedGame game) => game.Controls("shelf")[0].AllBelow<StockTile>().Where(tile => tile.UserProduct != null);
}
