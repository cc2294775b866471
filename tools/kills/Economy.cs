/*
 * Makes random changes to a park, so that a kill has something to interrupt. Prepare stocks the
 * park before play; after that DoSomething does one deed per call, and Describe puts the result
 * into words that can be compared after a reload. A deed remembers nothing of the one before: it
 * looks up the workshop, bushes and site and takes its next move from their present state, so it
 * can go on from whatever park was loaded.
 */
using Tuppets.Buildings;
using Tuppets.Core;
using Tuppets.Items;
using Tuppets.Park;
using Tuppets.Shop;
using Tuppets.View;
using Tuppets.Workshops;

namespace Tuppets.Tools;

/// <summary>
/// Gathers, buys, eats, crafts and builds, one deed at a time and from whatever state a kill has left. Nothing in it waits for a clock,
/// since game and server have none in common here.
/// </summary>
internal sealed class Economy(PlayedGame game, Random random)
{
    private const string Workshop = "building_workbench", Recipe = "recipe_biface", Plan = "construction_grass_hut", Bush = "berrybush";
    private const string Berries = "product_berries", Wood = "product_wood";
    private const int Plenty = 100_000;

    /// <summary>
    /// Looked up at each use, like the shop and the site below. BusyPlayer makes a new Economy
    /// whenever it needs one, so nothing kept in a field here would last.
    /// </summary>
    private IProductManager Products => game.Get<IProductManager>();

    private BuildingDataProvider Shop => game.Thing(Workshop).GetModule<BuildingDataProvider>()!;

    private ConstructionDataProvider? Site => game.Things(Plan).FirstOrDefault()?.GetModule<ConstructionDataProvider>();

    /// <summary>Enough of everything for any number of kills, and no quest or gift that pays by itself.</summary>
    /// <param name="now">By the clock of the server on which it will be played.</param>
    public static void Prepare(PreparedPark park, DateTimeOffset now)
    {
        park.NoQuests().Building(Workshop).Put(Bush, change: bush => bush["quarries_left"] = Plenty).Crystals(Plenty);
        foreach (var product in (string[])[Berries, Wood, "product_stone", "product_grass"])
            park.Goods(product, Plenty);
        park.FreeSpace(Plenty).Player.Park["last_sim_update"] = now.ToUnixTimeSeconds();
        // Whole days since 1970, by integer division: 172,800 seconds give day 2. The day has to
        // agree with the server's, or the gift of a new day could change the goods.
        park.Player.Notes("gifts")["day"] = now.ToUnixTimeSeconds() / TimeSpan.SecondsPerDay;
    }

    public void DoSomething()
    {
        // Craft stands here twice because a production takes three visits, to plan, start and
        // finish it; on average it is 2 deeds in 7.
        Action[] deeds = [Gather, Buy, Eat, ThrowAway, Craft, Craft, Build];
        deeds[random.Next(deeds.Length)]();
    }

    /// <summary>All that the deeds change.</summary>
    public IEnumerable<string> Describe()
    {
        var slot = Shop.Data.production_slots![0];
        // Heaps of zero are left out, so a product that is used up and one that was never there
        // read alike. Without a site its entry stays, with nothing after the word.
        return Products.GetWarehouse()!.Products.Where(heap => heap.Count > 0).Select(heap => $"{heap.ProductId} {heap.Count}")
            .Append($"job {slot.Quantity} {(slot.AwaitsStart() ? "planned" : slot.HasWorkLeft() ? "started" : slot.IsActive() ? "done" : "none")}")
            .Append($"site {Site?.Id} {Site?.Owner.Spatial.Cell}");
    }

    /// <summary>
    /// Takes the bush with the most left, which spreads the harvest. At least one bush has to stand
    /// in the park.
    /// </summary>
    private void Gather() =>
        new HarvestMaterialSupplierWithoutEnergyCommand(game.Things(Bush).Select(bush => bush.GetModule<MaterialSupplierDataProvider>()!).MaxBy(bush => bush.QuarriesLeft)!).Execute();

    /// <summary>
    /// Next leaves out its upper bound, so this is 1 to 59 pieces.
    /// </summary>
    private void Buy() => game.Get<IPaymentManager>().ExecuteRequest(
        new BuyMissingProductsCommand([new ProductCount { Product = Products.GetTemplate(Wood)!, Count = random.Next(1, 60) }], [], null, null));

    private void Eat() => new ConvertProductToFoodCommand(Products.GetWarehouse()!.Products.First(heap => heap.ProductId == Berries), game.Get<IFoodManager>(), 1, null).Execute();

    private void ThrowAway() => new RemoveProductsCommand(Products.GetTemplate(Wood)!, random.Next(1, 60)).Execute();

    private void Craft()
    {
        var (shop, recipes) = (Shop, game.Get<IProductionManager>());
        var (slot, recipe) = (shop.Data.production_slots![0], recipes.GetConversion(Recipe)!);
        // Takes the slot one step on per call: an idle one is planned with 1 to 3 runs, a planned
        // one started, and one at work finished and emptied.
        if (!slot.IsActive())
            new PlanProductionCommand(slot, recipe, shop, random.Next(1, 4)).Execute();
        else if (slot.AwaitsStart())
            recipes.StartProduction(slot, shop.Owner);
        else if (slot.HasWorkLeft())
        {
            // Paying takes the place of waiting for the clock, and has to come before the goods
            // are collected.
            new FinishProductionRequest(ProductionManager.GetAcceleratePrice(slot, recipe), slot).Buy();
            new CollectProductsForSlotCommand(slot, shop.Owner).Execute();
        }
    }

    private void Build()
    {
        var plans = game.Get<IConstructionManager>();
        // Successive calls mark out a site, start the work and cancel it while work is left, after
        // which there is room for a new site.
        if (Site is not { } site)
            MarkOut(plans.GetPlan(Plan)!);
        else if (site.Data.HasWorkLeft)
            new CancelConstructionCommand(site).Execute();
        else
            plans.StartConstruction(site, false);
    }

    private void MarkOut(VOConstructionPlan plan)
    {
        var modes = game.Get<IInputManager>();
        // Begin has to come first: the new site is reached through the input mode that it sets.
        ConstructionPlanPlacementInputmode.Begin(plan, false);
        var site = ((MoveEntityInputMode)modes.GetCurrentInputMode()!).Entity;
        // Clear of the fire, which is moved about.
        var fire = game.Thing("building_campfire").Spatial.Cell;
        // Moves up to 14 cells either way in x, and in y by -14 to -8 or by 7 to 13, so at least 7
        // rows always lie between the origins of fire and site.
        site.Spatial.MoveTo(fire.Translated(random.Next(-14, 15), random.Next(2) == 0 ? random.Next(-14, -7) : random.Next(7, 14), 0));
        // Both ways end the input mode. On a spot with invalid cells the site is given up, and a
        // later Build tries another one.
        modes.StopInputMode(site.GetModule<IPlacableModule>()!.GetInvalidCells(out _).Any() ? InputModeStop.Cancel : InputModeStop.Commit);
    }
}
