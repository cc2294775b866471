/*
 * Checks where the game sends a player who needs a product: to a bush, an animal, a building, the
 * basket or a window. Task actions are run directly, and their answer is read from the arrow
 * messages the test listens to. Tips are opened by tapping product tiles, and their text,
 * countdown, recipe and button are checked against the state of the park. As the list of messages
 * only grows, its last entry may stem from an earlier step, so a case in which no arrow is
 * expected is checked by the count or by what opens instead.
 */
using Tuppets.Animals;
using Tuppets.App;
using Tuppets.Buildings;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.View;
using Tuppets.Workshops;

namespace Tuppets.Tests.Play;

public sealed class ProductOriginTests
{
    [Fact]
    public void A_task_points_at_what_yields_the_product_or_opens_the_basket()
    {
        // One biface and no stone, so that the two equip tasks at the end take different ways.
        using var game = PlayedGame.Start(park => park.NoQuests().Put("turkey").Goods("product_biface", 1).Goods("product_stone", 0));
        var (products, bus) = (game.Get<IProductManager>(), game.Get<IMessageBus>());
        var arrows = game.Listen<ShowEntityHighlightArrowsMessage>();
        new ProductTaskAction(products.GetTemplate("product_berries")!, bus).Do();
        Assert.Contains(arrows[^1].GoodEntities.Single(), game.Things("berrybush"));
        new ProductTaskAction(products.GetTemplate("product_feather")!, bus).Do();
        // Feathers come from the turkey, and the arrow has to follow it as it walks.
        Assert.True(arrows[^1].MovingEntities);
        new ExtensionsTaskAction(bus, "Level02", false).Do();
        Assert.Equal("Level02", arrows[^1].GoodEntities.Single().GetModule<BuildingDataProvider>()!.Data.extension_id?.Value);

        new EquipProductTaskAction(products.GetTemplate("product_stone")!, bus, products.GetWarehouse()!).Do();
        // The fourth message, after one from each of the three tasks above. Stone is not in stock,
        // so the task points at its origin and leaves the basket shut. The biface is in stock, and
        // there the basket opens.
        Assert.Equal((4, false), (arrows.Count, WarehouseWidget.Instance!.IsOpen));
        new EquipProductTaskAction(products.GetTemplate("product_biface")!, bus, products.GetWarehouse()!).Do();
        Assert.True(WarehouseWidget.Instance.IsOpen);
    }

    [Fact]
    public void A_task_passes_over_what_leads_nowhere_now()
    {
        // Heaps, kitchen and the park's own animals are taken out, which leaves one clear target
        // for each product asked for below. One dodo walks free and one is in a pen.
        using var game = PlayedGame.Start(park => park.Level(8).NoQuests().Remove("animals").Remove("bone_heap").Remove("building_kitchen").Put("construction_kitchen")
            .Put("dodo").Put("rabbit").Put("boar").Pen(Keeping.SmallPen, ["dodo"]));
        var arrows = game.Listen<ShowEntityHighlightArrowsMessage>();
        GameEntity LeadTo(string product, string? animal = null)
        {
            // Returns the target of the latest arrows. If the action sends none, that is the
            // target of the call before, so the result then means nothing.
            new ProductTaskAction(game.Get<IProductManager>().GetTemplate(product)!, game.Get<IMessageBus>(), animal).Do();
            return arrows[^1].GoodEntities.Single();
        }
        // Eggs lead to the dodo in the pen, feathers to the one outside.
        Assert.True(LeadTo("product_egg").GetModule<AnimalDataProvider>()!.Data.InEnclosure);
        Assert.False(LeadTo("product_feather").GetModule<AnimalDataProvider>()!.Data.InEnclosure);
        Assert.Equal(
            [game.Thing("rabbit"), game.Thing("boar"), game.Thing("boar"), game.Thing("building_cult_place")],
            [LeadTo("product_hide"), LeadTo("product_hide", "boar"), LeadTo("product_bone"), LeadTo("product_premium_shard")]);

        // The workshop is being built.
        var pointed = arrows.Count;
        // Called only for its effect: no new arrow is sent, and the building site's own info
        // opens.
        LeadTo("product_berry_mash");
        Assert.Equal(game.Thing("construction_kitchen"), game.UntilShown<ConstructionIngameInfo>().Entity);
        Assert.Equal(pointed, arrows.Count);
        game.Back();

        // All are hunted: the catch has to be fetched, and without one it is told what to look out for.
        var (rabbit, boar) = (game.Thing("rabbit").GetModule<AnimalDataProvider>()!, game.Thing("boar").GetModule<AnimalDataProvider>()!);
        // Of the two dead animals only the boar has a catch to fetch, so the arrow goes there.
        // Once that is gone too, a popup with a hint takes the arrow's place.
        boar.Data.Loot = ["product_hide"];
        (rabbit.Alive, boar.Alive) = (false, false);
        Assert.Equal(boar.Owner, LeadTo("product_hide"));
        boar.Data.Loot = null;
        LeadTo("product_hide");
        Assert.Equal("Hunt rabbits, boars or deer.", game.UntilPopup()?.Content);
    }

    [Fact]
    public void The_tips_of_raw_goods_name_what_gives_them()
    {
        using var game = PlayedGame.Start(park => park.NoQuests());
        // Names that a tip may mention: the suppliers and animals of the product, and two fixed
        // places that are in neither list. One of them is enough, in upper or lower case.
        string[] NamesOf(IProductTemplate product) =>
        [
            .. ProductOrigin.Suppliers(product).Select(kind => Loca.Get("construction_plan_" + kind.construction_plan_id + "_name")),
            .. ProductOrigin.Animals(product).Select(kind => Loca.Get($"animal_{kind.id}_name")), "field", "Elders' circle",
        ];
        var told = game.Get<IProductManager>().GetTemplates().Where(product => ProductOrigin.Describe(product) != null).ToDictionary(product => product, product => ProductOrigin.Describe(product)!);
        Assert.All(told, product => Assert.True(
            NamesOf(product.Key).Any(name => product.Value.Contains(name, StringComparison.OrdinalIgnoreCase)), $"{product.Key.Id}: {product.Value}"));
        // An empty list would pass the check above, so one product that must have a tip is asked
        // for by name.
        Assert.Contains(told.Keys, product => product.Id == "product_emmer");
        game.OpenBasket();
        game.Tap(game.Tile("product_berries").Face);
        Assert.Contains("berry bush", game.UntilShown<ProductToolTip>().Source!.Text);
    }

    [Fact]
    public void A_tip_counts_down_to_the_next_bush_only_while_all_are_bare()
    {
        using var game = PlayedGame.Start(park => park.NoQuests());
        game.OpenBasket();
        game.Tap(game.Tile("product_berries").Face);
        Assert.False(game.UntilShown<ProductToolTip>().TimeInfo!.ActiveSelf);
        game.Back();

        // A single bush with something left would keep the countdown hidden, so all are emptied.
        foreach (var bush in game.Things("berrybush"))
            bush.GetModule<IMaterialSupplierDataProvider>()!.QuarriesLeft = 0;
        // With 4 left, the countdown shows when the tip opens and must be gone after the wait of
        // 6.
        game.Get<IInstanceManager>().Own.ParkManager.ParkData!.MaterialSupplierRespawnRemainings["berrybush"] = new() { Remaining = 4 };
        game.Tap(game.Tile("product_berries").Face);
        var tip = game.UntilShown<ProductToolTip>();
        Assert.True(tip.TimeInfo!.ActiveSelf);
        game.Wait(6);
        Assert.False(tip.TimeInfo.ActiveSelf);
    }

    [Fact]
    public void A_tip_shows_the_recipe_and_its_button_leads_to_the_workshop()
    {
        using var game = PlayedGame.Start(park => park.NoQuests().Goods("product_stone_axe", 1).Goods("product_stone", 3).Goods("product_wood", 1).Building("building_workbench"));
        var products = game.Get<IProductManager>();
        var looks = game.Listen<FocusMessage>();
        game.OpenBasket();
        game.Tap(game.Tile("product_stone_axe").Face);
        var tip = game.UntilShown<ProductToolTip>();
        // The recipe takes 3 stone and 4 wood, and the park has 3 and 1.
        Assert.Equal(["3/3", "1/4"], tip.FromProductsList!.Tiles.Select(tile => tile.Count!.Text));
        // Six wood are enough for the 4. The tip stays open meanwhile, so its tiles must follow
        // the stock by themselves.
        products.AddProduct(products.GetTemplate("product_wood"), 5);
        Assert.All(tip.FromProductsList.Tiles, tile => Assert.Equal("valid", tile.Id));
        game.Tap("BuildingInfos");
        // Read before the second half, whose tap on the same button could add a further look.
        Assert.Equal(game.Thing("building_workbench").Spatial.CenterCell, Assert.Single(looks).Cell);
        Assert.Empty(game.Controls("ProductToolTip"));
        game.UntilShown<ProductionWindow>();

        // A popup with a tip of its own gives way to the window.
        game.Back();
        MissingToolNotification.Ask(this, ["lumbering"]);
        game.Tap("MissingEquipment#1");
        game.Tap("BuildingInfos");
        game.UntilShown<ProductionWindow>();
        game.Wait(1);
        Assert.False(game.HasPopup);
    }

    [Fact]
    public void In_the_build_window_too_a_tip_leads_to_the_workshop_that_is_missing()
    {
        using var game = PlayedGame.Start(park => park.Level(9).NoQuests());
        game.Tap("build");
        game.Wait(1);
        // Only cards that can be tapped count, so those on other pages are left out. The list is
        // made anew at each call, because turning the page changes it.
        ConstructionPlanViewModel[] Cards() => [.. game.UntilShown<ConstructionWindow>().Object.AllBelow<ConstructionPlanViewModel>().Where(card => game.CanTap(card.Object))];
        ProductQuantity? Leather() => Cards().SelectMany(card => card.Object.AllBelow<ProductQuantity>()).FirstOrDefault(tile => tile.ProductCount?.Product.Id == "product_leather");
        // Turns at most nine pages. If leather is on none of them, the tap below fails for want of
        // a tile.
        for (var page = 0; Leather() == null && page < 9; page++)
        {
            game.Tap("Pager/next");
            game.Wait(1);
        }
        game.Tap(Leather()!.Object);
        game.Tap("BuildingInfos");
        game.Wait(1);
        Assert.Contains("construction_tannery", Cards().Select(card => card.Plan!.Id.Value));
    }
}
