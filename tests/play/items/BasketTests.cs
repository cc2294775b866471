/*
 * Plays the basket, the store of goods: listing, filtering and paging it, throwing things away,
 * changing shards, buying room, and moving tools between it and a villager. The tests reach the
 * widget through WarehouseWidget.Instance, which exists only once a game has been started. What
 * the basket shows is compared with the stock, by Listed for the visible tiles and Stock for the
 * amounts. Closing takes time, so a test that opens it again first waits until its object is
 * inactive.
 */
using Tuppets.App;
using Tuppets.Items;
using Tuppets.Ui;
using Tuppets.View;

namespace Tuppets.Tests.Play;

public sealed class BasketTests
{
    private const string Wood = "product_wood";
    private const string Shard = "product_premium_shard";
    private const string Crystals = ProductManager.PRODUCT_CURRENCY_PREMIUM;

    [Fact]
    public void It_lists_filters_and_closes()
    {
        using var game = PlayedGame.Start(park => park.NoQuests().Goods("product_stone", 0).Goods("product_mush", 2).Goods("product_biface", 1));
        var basket = WarehouseWidget.Instance!;
        // While the basket is closed, goods fly to its drop target; once it is open they go to the
        // tab of their category, or to "all" if there is none, as for seeds below.
        Assert.Equal(basket.DropTarget.Position, WarehouseWidget.GET_DROP_POSITION(ProductCategory.Food));
        game.OpenBasket();
        // The stone with a stock of 0 gets no tile.
        Assert.Equal(["product_berries", Wood, "product_mush", "product_biface"], game.Listed());
        var used = game.Listed().Sum(game.Stock);
        Assert.StartsWith($"{used}/", basket.SmallProgressBar.FillText!.Text);
        Assert.Equal("100%", game.Tile("product_biface").Durability!.Text);
        // Spoiled food shows the rotten overlay and no longer a bar for the spoiling still to
        // come.
        Assert.True(game.Tile("product_mush") is { Spoilage.Object.ActiveSelf: false, ProductImage.RottenOverlay.Object.ActiveSelf: true });
        Assert.Equal(game.Controls("fold/food")[0].Position, WarehouseWidget.GET_DROP_POSITION(ProductCategory.Food));
        Assert.Equal(game.Controls("fold/all")[0].Position, WarehouseWidget.GET_DROP_POSITION(ProductCategory.Seed));

        game.Tap("fold/food");
        Assert.Equal(["product_berries"], game.Listed());
        game.Tap("fold/clothing");
        Assert.Single(game.Controls("shelf/empty"));
        game.Tap(game.Villagers[0]);
        // Choosing a slot of the villager narrows the basket to what fits there: nothing for slot
        // 4, the biface for slot 0.
        game.Tap(game.Cell(4));
        Assert.Empty(game.Listed());

        // The slot's tab goes with the basket, and so does an empty one; any other that was chosen by hand stays.
        foreach (var (byHand, kept) in new[] { (null, "all"), ("food", "food"), (null, "food") })
        {
            game.Tap(game.Cell(0));
            Assert.Equal(["product_biface"], game.Listed());
            if (byHand != null)
                game.Tap("fold/" + byHand);
            game.Back();
            game.Until("the shelf sleeps", () => !basket.Object.ActiveSelf, 2);
            game.OpenBasket();
            Assert.True(game.Controls("fold/" + kept)[0].Get<Engine.Toggle>()!.IsOn);
        }

        game.Back();
        game.Until("the shelf sleeps", () => !basket.Object.ActiveSelf, 2);
        Assert.False(game.HasPopup);
        // The two taps open the basket and close it again, so it has to end up asleep.
        game.DoubleTap("DropTarget");
        game.Until("the shelf sleeps again", () => !basket.Object.ActiveSelf, 2);
        game.OpenBasket();
        game.Tap("settings");
        Assert.False(basket.IsOpen);
    }

    [Fact]
    public void The_game_may_end_in_the_middle_of_a_drag()
    {
        using var game = PlayedGame.Start(park => park.NoQuests().Goods("product_biface", 1));
        game.OpenBasket();
        game.Grab(game.Tile("product_biface").Face);
        game.MoveTo(game.Villagers[0]);
        // The biface is still held over the villager here; it must be back in the basket, neither
        // lost nor handed over.
        game.ComeBack();
        Assert.Equal(1, game.Stock("product_biface"));
    }

    [Fact]
    public void Things_are_thrown_away_and_shards_become_crystals()
    {
        using var game = PlayedGame.Start(park => park.NoQuests().Goods(Wood, 7).Goods("product_mush", 5).Goods(Shard, 25).Crystals(1));
        game.OpenBasket();
        game.Tap(game.Tile(Wood).Face);
        game.Tap("remove");
        // The popup changes this same object, so its count can be read after each press without
        // fetching it again.
        var choice = ((SelectProductCountNotificationData)game.UntilPopup()!).ProductCount;
        // The choice starts at 3 of the 7 pieces, and a long hold stops at 7, the whole stock.
        Assert.Equal(3, choice.UserCount);
        game.Hold("BtnIncrease", 2.5f);
        Assert.Equal(7, choice.UserCount);
        game.Hold("BtnDecrease", 0.5f);
        game.Tap("BtnDecrease");
        // The short hold and the tap take off two together, so 5 are thrown away and 7 - 5 = 2
        // remain.
        Assert.Equal(5, choice.UserCount);
        game.Tap("=OK");
        Assert.Equal(2, game.Stock(Wood));
        game.Tap("remove");
        // Closing the question instead of answering it throws nothing away.
        game.ClosePopups();
        Assert.Equal(2, game.Stock(Wood));

        game.Tap(game.Tile("product_mush").Face);
        Assert.Equal(Loca.Get("spoiled_food_info_popup_title"), game.UntilPopup()!.Title);
        game.ClosePopups();
        game.Tap("remove");
        // Spoiled food is thrown away whole and without a question about the number.
        Assert.Equal((0, false), (game.Stock("product_mush"), game.HasPopup));

        game.Tap(game.Tile(Shard).Face);
        game.Tap("=OK");
        // Ten shards make one crystal: of 25, two tens are changed and 5 remain, and the crystals
        // go from 1 to 3. The 5 are too few for another change.
        Assert.Equal((5, 3), (game.Stock(Shard), game.Stock(Crystals)));
        game.ClosePopups();
        game.Tap(game.Tile(Shard).Face);
        Assert.Equal(Loca.Get("convert_product_failed_popup_title"), game.UntilPopup()!.Title);
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void No_more_is_chosen_for_the_altar_than_fits_into_its_bowl()
    {
        using var game = PlayedGame.Start(park => park.NoQuests());
        var product = game.Get<IProductManager>().GetTemplate("product_tunic_leather")!;
        var choice = new ProductUserCount { Product = product, Count = 9, UserCount = 1 };
        // The bowl has room for exactly four pieces, fewer than the nine in stock, so the bowl
        // sets the limit here.
        var altar = new Park.VOBuilding { sacrifice_current = 40, sacrifice_space = 40 + (4 * product.SacrificeValue) };
        var data = new SelectSacrificeProductCountNotificationData { Icon = "opfern", ProductCount = choice, BuildingData = altar };
        game.Get<Core.IMessageBus>().Publish(new ShowPopupMessage(this, typeof(SelectSacrificeProductCountNotification), [new NotificationButton("OK", null)], data));
        game.Hold("BtnIncrease", 2.5f);
        var popup = game.UntilShown<SelectSacrificeProductCountNotification>();
        Assert.Equal((4, $"{altar.sacrifice_space}/{altar.sacrifice_space}", false), (choice.UserCount, popup.TxtAmounts.Text, popup.BtnIncrease.Interactable));
        game.Tap("BtnDecrease");
        game.Wait(1);
        // With one piece less there is room again, and the button for more must wake up.
        Assert.Equal((3, true), (choice.UserCount, popup.BtnIncrease.Interactable));
    }

    [Fact]
    public void Room_is_bought_and_a_tool_is_put_back_where_there_is_room()
    {
        using var game = PlayedGame.Start(park => park.NoQuests().Crystals(500).Villager(0, tools: ["product_biface"]).FreeSpace(0));
        // Read before the purchase. With no space free it is also the number of goods stored,
        // which is why it stands on the left of the bar's text below.
        var room = game.Get<IProductManager>().GetWarehouse()!.MaxSpace;
        game.Tap(game.Villagers[0]);
        game.OpenBasket();
        game.Drag(game.UntilShown<Villagers.InventoryWidget>().GetBelow<DragObject>()!, "shelf");
        // Without room the tool is refused and stays in the villager's slot, so the same drag can
        // be repeated after the purchase.
        Assert.Equal(Loca.Get("warehouse_full_popup_title"), game.UntilPopup()!.Title);
        game.ClosePopups();
        game.Tap("more room");
        game.Tap("=Yes");
        Assert.Equal($"{room}/{room + (int)Const.Get("buy_warehouse_space_size")}", WarehouseWidget.Instance!.ProgressBar.FillText!.Text);
        game.ClosePopups();
        game.Drag(game.UntilShown<Villagers.InventoryWidget>().GetBelow<DragObject>()!, "DropTarget");
        game.Step(2);
        Assert.Contains("product_biface", game.Listed());
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void What_is_gathered_flies_into_the_basket()
    {
        using var game = PlayedGame.Start(park => park.NoQuests());
        var basket = WarehouseWidget.Instance!.DropTarget.Rect!.WorldArea.Center;
        game.Gather("berrybush");
        // The effect counts as arrived when its centre is less than two units from the centre of
        // the drop target, which was measured beforehand.
        game.Until("the berries arrive", () => game.Controls("DroppedResourceEffect").Any(flying => (flying.Rect!.WorldArea.Center - basket).Length() < 2), 4);
    }

    [Fact]
    public void A_worker_keeps_the_tool()
    {
        using var game = PlayedGame.Start(park => park.NoQuests().Villager(0, tools: ["product_biface"]));
        game.Send(0, "berrybush");
        var worker = game.Villagers[0].Employee;
        // Hands the filled slot to the basket directly, as a drop would. The villager is at work,
        // so a popup refuses it and the stock stays at 0.
        WarehouseWidget.Instance!.OnDrop(new Villagers.InventorySlotData { Employee = worker, Slot = worker.Inventory!.Slots.First(slot => slot.Equipment != null) });
        Assert.Equal((Loca.Get("inventory_remove_working_popup_title"), 0), (game.UntilPopup()!.Title, game.Stock("product_biface")));
        game.AssertBothSidesAgree();
    }

    [Fact]
    public void With_every_kind_of_goods_it_opens_at_once_and_turns_its_pages()
    {
        using var game = PlayedGame.Start(park =>
        {
            // Takes the products from the game's own table, three of each, so new ones are
            // included without a change here.
            foreach (var product in park.NoQuests().Player.Call.Tables["products"]["products"]!)
                park.Goods((string)product["_id"]!, 3);
        });
        var basket = WarehouseWidget.Instance!;
        basket.OpenWarehouse();
        game.Step();
        // The first page must be full after a single step; if its tiles were built over several,
        // fewer would be listed.
        Assert.Equal(16, game.Listed().Length);
        game.Wait(0.5f);

        var seen = game.Listed().ToList();
        // The swipe starts on a tile and moves sideways. It must turn the page and not pick the
        // tile up as a dragged item.
        game.Swipe(game.Tile(seen[7]).Face, -150);
        Assert.StartsWith("2/", basket.Pager!.PageLabel);
        Assert.Null(DragDropManager.ItemBeingDragged);
        // Between the two page buttons there is no tile, and a swipe from there turns back to the
        // first page just the same.
        game.Swipe((game.PixelOf("PrevPage") + game.PixelOf("NextPage")) / 2, 120);
        Assert.Equal(seen, game.Listed());
        while (basket.Pager.NextPageEnabled)
        {
            game.Tap("NextPage");
            seen.AddRange(game.Listed());
        }
        // Duplicates are removed before counting, in case a page repeats a tile. Goods that take
        // no space in the basket have none and are left out of the sum.
        Assert.Equal(game.Get<IProductManager>().GetTemplates().Count(product => !product.Categories.Contains(ProductCategory.IgnoreWarehouseSpace)), seen.Distinct().Count());

        var page = basket.Pager.PageLabel;
        // One of three pieces goes, so the tile remains. The refresh must not throw the player
        // back from the last page.
        new RemoveProductsCommand(game.Get<IProductManager>().GetTemplate(Wood)!, 1).Execute();
        game.Step(2);
        Assert.Equal(page, basket.Pager.PageLabel);
    }
}
