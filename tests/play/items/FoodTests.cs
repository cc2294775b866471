/*
 * Plays the game from outside to check how the food bar is filled, bought longer and cut, and how
 * food spoils. Each test starts a PlayedGame with a chosen amount of food and goods, acts by taps,
 * drags and buttons or by running a command directly, and then reads the stock, the popups and the
 * managers. What a test expects follows from the numbers it started with, so changing a starting
 * amount means working out the checks again. After ComeBack a manager has to be got anew before it
 * is read.
 */
using System.Numerics;
using Engine;
using Tuppets.App;
using Tuppets.Buildings;
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.Tutorial;
using Tuppets.View;

namespace Tuppets.Tests.Play;

public sealed class FoodTests
{
    private const string Berries = "product_berries";
    private const string Mush = "product_mush";
    private const string Crystals = ProductManager.PRODUCT_CURRENCY_PREMIUM;

    [Fact]
    public void The_tribe_eats_as_much_as_fits_of_what_is_dropped_on_the_bar()
    {
        using var game = PlayedGame.Start(park => park.NoQuests().Food(5).Goods(Berries, 4).Goods("product_hazelnut", 90).Goods(Mush, 1));
        var food = game.Get<IFoodManager>();
        // A berry is worth 2 and a hazelnut 3, which the sums below rest on. Wood is not eaten, so
        // dropping it leaves the 5 as it was.
        game.OpenBasket();
        game.Tap(game.Tile(Berries).Face);
        Assert.Contains("+2", game.UntilShown<ProductToolTip>().FoodInfo!.Text);
        game.Drag(game.Tile("product_wood").Face, "NeedsWidget/drop area");
        Assert.Equal(5, food.CurrentFood);

        // What moves the tiles in the middle of a drag doesn't change what is in the hand.
        game.Grab(game.Tile("product_hazelnut").Face);
        game.MoveTo("NeedsWidget/drop area");
        // The four berries are eaten while the hazelnuts are still held, which raises the food
        // from 5 to 5 + 4 * 2 = 13 and uses up the berries in the basket. The release must still
        // drop hazelnuts.
        new ConvertProductToFoodCommand(game.Tile(Berries).UserProduct!, food, 4, null).Execute();
        game.Step(3);
        game.Release();
        // Rounded up, because the last nut may be worth more than the room that is left. With 20
        // to fill, 7 nuts go, and the bar stops at its maximum instead of taking the 21st point.
        var eaten = (int)Math.Ceiling((food.MaxFood - 13) / 3);
        Assert.Equal((food.MaxFood, 90 - eaten), (food.CurrentFood, game.Stock("product_hazelnut")));

        game.Step(2);
        // With a full bar the drop takes nothing and says nothing. The mush after it does bring up
        // a popup, and the food stays at its maximum.
        game.Drag(game.Tile("product_hazelnut").Face, "NeedsWidget/drop area");
        Assert.Equal((90 - eaten, false), (game.Stock("product_hazelnut"), game.HasPopup));
        game.Drag(game.Tile(Mush).Face, "NeedsWidget/drop area");
        Assert.Equal(Loca.Get("spoiled_food_info_popup_title"), game.UntilPopup()!.Title);
        Assert.Equal($"{food.MaxFood}/{food.MaxFood}", game.UntilShown<NeedsWidget>().FoodProgress!.FillText!.Text);
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void Just_below_the_bar_food_can_be_dropped_but_a_tap_is_for_the_park()
    {
        using var game = PlayedGame.Start(park => park.NoQuests().Food(5).Goods(Berries, 4));
        // The y axis points up, so subtracting goes below the bar. The distance is multiplied by
        // the interface's scale to stay the same in the layout at another window size.
        var below = game.PixelOf("NeedsWidget/drop area") - new Vector2(0, 34 * game.World.System<Interface>().Scale);
        game.Tap(below);
        Assert.Null(ToolTipManager.Instance!.Current);
        game.OpenBasket();
        game.Drag(game.Tile(Berries).Face, below);
        // All four berries go at once, since 5 + 8 fits into the bar.
        Assert.Equal(0, game.Stock(Berries));
    }

    [Fact]
    public void Food_that_flies_counts_when_it_arrives()
    {
        using var game = PlayedGame.Start(park => park.NoQuests().Food(5).Goods(Berries, 4));
        var food = game.Get<IFoodManager>();
        game.OpenBasket();
        var tile = game.Tile(Berries);
        // The flight is handed to the command as its effect, and this is what delays the food. The
        // command in the first test passes null there and needs no waiting.
        var flight = new MoveSpriteVisualEffect(tile.Sprite, tile.Object.Position, WarehouseWidget.Instance!.ConsumeTarget.Position, "DroppedResourceEffect");
        new ConvertProductToFoodCommand(tile.UserProduct!, food, 1, new EffectMessage(this, flight)).Execute();
        // The berry leaves the stock at once, 4 to 3, while the food stays at 5 until the flight
        // is over and then becomes 5 + 2 = 7.
        Assert.Equal((3, 5), (game.Stock(Berries), food.CurrentFood));
        game.Until("the berry has arrived", () => food.CurrentFood == 7, 3);
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void A_drag_ends_when_the_basket_closes()
    {
        using var game = PlayedGame.Start(park => park.NoQuests());
        game.OpenBasket();
        game.Grab(game.Tile(Berries).Face);
        game.MoveTo("NeedsWidget/drop area");
        // The basket closes with the berries still in hand. The release comes only afterwards, so
        // it must find nothing to drop and leave no dragged picture behind.
        game.Back();
        game.Wait(0.5f);
        game.Release();
        Assert.Null(DragDropManager.ItemBeingDragged);
        Assert.Empty(game.Controls("dragged"));
    }

    [Fact]
    public void Crystals_fill_the_bar_and_make_it_longer()
    {
        using var game = PlayedGame.Start(park => park.NoQuests().Food(3).Crystals(0));
        var food = game.Get<IFoodManager>();
        var most = food.MaxFood;
        // Without crystals the purchase is refused after the Yes, and the food stays at 3.
        Buy("=Fill it up");
        Assert.Equal((Loca.Get("purchase_error_balance_premium_title"), 3), (game.UntilPopup()!.Title, food.CurrentFood));

        game.ComeBack(meanwhile: park => park.Crystals(500));
        food = game.Get<IFoodManager>();
        Buy("=Fill it up");
        Assert.Equal(most, food.CurrentFood);
        // The next tap on the bar waits until the refill is no longer being shown.
        game.Until("the refill has been shown", () => !game.UntilShown<NeedsWidget>().IsRefill, 3);
        // Buy can't be used here: a full bar is answered with a popup at once, so there is no Yes
        // to tap.
        game.Tap("NeedsWidget/buy");
        game.Tap("=Fill it up");
        game.Until("the bar is said to be full", () => game.Popup?.Title == Loca.Get("food_full_popup_title"), 3);
        game.ClosePopups();
        Buy("=A bigger bar");
        // The added space comes filled. The food was at the old maximum, and it rises by the whole
        // size of the enlargement.
        Assert.Equal(most + Const.Get("buy_foodbar_space_size"), food.CurrentFood);
        Assert.True(game.Stock(Crystals) < 500);
        game.AssertBothSidesAgree();

        void Buy(string button)
        {
            game.Tap("NeedsWidget/buy");
            game.Tap(button);
            game.Tap("=Yes");
            game.Wait(0.5f);
        }
    }

    [Theory]
    [InlineData("=Fill it up")]
    [InlineData("=A bigger bar")]
    public void A_price_that_a_worker_has_eaten_past_is_asked_anew(string offer)
    {
        using var game = PlayedGame.Start(park => park.NoQuests().Food(20).Crystals(99));
        game.Tap(game.Villagers[0]);
        game.Tap("firtree");
        game.Tap("NeedsWidget/buy");
        game.Tap(offer);
        // The offer is already open when the worker starts and eats, so the price it shows is out
        // of date by the time it is answered.
        game.Until("the work begins", () => game.Villagers[0].IsWorking);
        game.Answer("Yes");
        // The first Yes costs nothing, all 99 crystals are still there, and the question is put
        // again. Only the second Yes buys.
        Assert.Equal(99, game.Stock(Crystals));
        game.Answer("Yes");
        Assert.True(game.Get<IFoodManager>().CurrentFood >= 60);
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void Food_keeps_until_the_feature_is_unlocked_and_then_rots_once()
    {
        using var game = PlayedGame.Start(park => park.NoQuests().Goods(Berries, 6).Goods(Mush, 0));
        game.Skip(TimeSpan.FromMinutes(5));
        // Five minutes have passed and the durability is still whole, as food doesn't age before
        // the unlock.
        Assert.Equal(216000, Freshness());
        game.ComeBack(meanwhile: park => park.Unlock(FoodManager.FEATURE_FOOD));
        Assert.True(game.Get<IUnlockManager>().IsObjectUnlocked(FoodManager.FEATURE_FOOD));
        game.Skip(TimeSpan.FromMinutes(10));
        game.ComeBack(TimeSpan.FromDays(1));
        // Durability runs in seconds: 216000 less a day of 86400 is 129600, the upper limit. The
        // lower one leaves room for the ten minutes before and for the time the test itself takes.
        Assert.InRange(Freshness(), 128000, 129600);
        game.AssertBothSidesAgree();
        game.ComeBack(TimeSpan.FromDays(1));
        game.ComeBack(TimeSpan.FromDays(1));
        game.Skip(TimeSpan.FromMinutes(3));
        // About 43000 is left after the second day, and the third uses it up. Six berries become
        // six mush, one for one and not twice.
        Assert.Equal((0, 6), (game.Stock(Berries), game.Stock(Mush)));
        game.AssertBothSidesAgree();

        float Freshness() => game.Get<IProductManager>().GetWarehouse()!.Products.Single(product => product.ProductId == Berries).GetExtensionData<IFood>()!.Durability;
    }

    [Theory]
    [InlineData("storage")]
    [InlineData("foodstorage")]
    public void A_store_tells_of_itself_and_takes_its_room_along(string type)
    {
        var kind = "";
        using var game = PlayedGame.Start(park =>
        {
            // The kind is looked up while the park is being set up, so it may be read only after
            // Start has returned.
            kind = (string)park.Player.Call.Tables["prototypes"]["buildings"]!.First(building => (string?)building["building_type"] == type)["_id"]!;
            // The bar starts full, so that losing a food store must take food away and not merely
            // empty room.
            park.NoQuests().Building(kind).With(player => player.Park["current_food"] = player.Park["max_food"]);
        });
        var store = game.Thing(kind).GetModule<BuildingDataProvider>()!;
        var before = Room();
        game.Tap(kind);
        Assert.Equal(Loca.Get($"construction_plan_{store.Template.construction_plan_id}_name"), game.UntilPopup()!.Title);
        store.CommitEntityRemoval();
        Assert.Equal(before - store.Template.StorageSpace, Room());
        game.AssertBothSidesAgree();

        // A storage is measured by the warehouse's space, a food store by the food that is left.
        // Both must fall by the StorageSpace of the template.
        float Room() => type == "storage" ? game.Get<IProductManager>().GetWarehouse()!.MaxSpace : game.Get<IFoodManager>().CurrentFood;
    }
}
