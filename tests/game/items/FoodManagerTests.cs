/*
 * Tests the spoiling of food and the messages of the food bar. The constructor builds a Stock with
 * one fish that turns into mush, adds the unlock and food managers, and unlocks the food feature.
 * Time does not run by itself: Pass hands a number of seconds to AdvanceSimulation, so each test
 * decides how far food has aged.
 */
using Newtonsoft.Json.Linq;
using Tuppets.App;
using Tuppets.Buildings;
using Tuppets.Park;
using Tuppets.Progress;
using Tuppets.Tests;

namespace Tuppets.Items.Tests;

public sealed class FoodManagerTests : IDisposable
{
    private const string Catalogue = """
        {"_id":"fish","categories":["Food"],"skin":"fish","food_value":"2.5","durability":300,"spoilage":1,"rotten_identifier":"mush"},
        {"_id":"mush","categories":["Rotten"],"skin":"mush","food_value":0,"durability":0,"spoilage":1}
        """;

    private readonly Stock _stock;
    private readonly UnlockManager _unlocks;
    private readonly FoodManager _food;

    public FoodManagerTests()
    {
        _stock = new Stock(more: Catalogue);
        _unlocks = new UnlockManager(Session.Bus, _stock.Rewards);
        _food = new FoodManager(Session.Bus, _stock.Products, Fake.Silent<ITaskFactory>(), _stock.Park.Session.Services.GetService<IInstanceManager>(), _unlocks);
        Session.Services.RegisterSingleton<ParkSimulator, ParkSimulator>();
        _food.Initialize();
        _unlocks.UnlockObject(FoodManager.FEATURE_FOOD);
    }

    private App.Tests.Session Session => _stock.Park.Session;

    /// <summary>
    /// Freshness belongs to the stock entry as a whole, not to single units.
    /// </summary>
    private float Freshness => _stock.Products.GetUserProduct("fish")!.GetExtensionData<IFood>()!.Durability;

    public void Dispose() => _stock.Dispose();

    [Fact]
    public void Units_share_their_freshness_and_rot_together()
    {
        _stock["fish"] = 3;
        Pass(200);
        // The new unit brings 300 to three units at 100: (3 * 100 + 300) / 4 = 150. Removing units
        // later does not alter it.
        _stock["fish"] = 4;
        Assert.Equal(150, Freshness);
        _stock["fish"] = 2;
        Pass(149);
        Assert.Equal((2, 1), (_stock["fish"], Freshness));
        Pass(1);
        Pass(60);
        Assert.Equal((0, 2), (_stock["fish"], _stock["mush"]));
        // Fish added after the rot starts fresh rather than inheriting the spent value.
        _stock["fish"] = 1;
        Assert.Equal(300, Freshness);
    }

    [Fact]
    public void A_stock_that_is_linked_twice_rots_once()
    {
        // The second record replaces the first. Had the freshness of 10 stayed linked, or had time
        // counted twice, the first 60 seconds would already have spoiled the fish.
        foreach (var freshness in new[] { 10, 100 })
        {
            Session.Player.Warehouse = JObject.Parse($$"""{"products":[{"product_id":"fish","count":5,"durability":{{freshness}}},{"product_id":"unknown","count":1}]}""").ToObject<WarehouseData>()!;
            Session.Bus.Publish(new UserDataReceivedMessage(this, Session.Player));
        }
        _unlocks.UnlockObject(FoodManager.FEATURE_FOOD);
        Pass(60);
        Assert.Equal((5, 0), (_stock["fish"], _stock["mush"]));
        Pass(60);
        Pass(60);
        Assert.Equal((0, 5), (_stock["fish"], _stock["mush"]));
    }

    [Fact]
    public void The_bar_tells_of_each_change_and_of_nothing_else()
    {
        List<(float, float)> told = [];
        _ = Session.Bus.Subscribe<FoodChangedMessage>(message => told.Add((message.NewCurrentFoodValue, message.NewMaxFoodValue)));
        // Adding nothing changes nothing, so no message is expected for this call.
        _food.UpdateFood(new BuyFoodUpdate(0));
        _food.IncreaseMaxFood(40);
        _food.UpdateFood(new BuyFoodUpdate(120));
        // Lowering the maximum leaves the current value above it, 120 of 90; the refill then sets
        // it to 90.
        _food.DecreaseMaxFood(50);
        _stock.Rewards.GrantRewards([new VOReward { Type = RewardType.RefillFood }]);
        Assert.Equal([(0, 140), (120, 140), (120, 90), (90, 90)], told);
    }

    private void Pass(float seconds) => _food.AdvanceSimulation(new ParkState { FoodSpoilage = seconds });
}
